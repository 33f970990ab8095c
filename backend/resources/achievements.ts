/*
 * Works out, at each request, which goals the signed-in person has reached and what level that
 * makes. Nothing is stored: the counting functions go through the world's posts and comments, each
 * kind turns its count into one entry per goal, and the points of the reached entries add up to
 * the level.
 */
import type { FastifyInstance } from 'fastify';
import type { Achievement, Achievements } from '../../src/core/records/user';
import type { Backend } from '../Backend';
import type { Person, World } from '../data/World';
import { imagePath } from '../pictures/addresses';
import { readerOf } from '../protocol/identity';

/**
 * Counts what the person has liked, not the likes that they got.
 */
const countLikes = ({ posts, comments }: World, { id }: Person) =>
  [...posts.values(), ...comments.values()].filter(({ likedBy }) => likedBy.has(id)).length;

const countComments = ({ comments }: World, { id }: Person) =>
  [...comments.values()].filter(({ authorID }) => authorID === id).length;

const countConfirmed = ({ posts }: World, { id }: Person) =>
  [...posts.values()].filter(({ acknowledgedBy }) => acknowledgedBy.has(id)).length;

/** What people are praised for: how often they have done it, and how often they should. */
const kinds = [
  { id: 'likes', icon: 'ß', goals: [1, 25, 100], points: 10, count: countLikes },
  { id: 'comments', icon: '3', goals: [1, 10, 50], points: 20, count: countComments },
  {
    id: 'confirmations',
    icon: `${imagePath}c_fill,w_80,h_80/lighthouse.webp`,
    goals: [5],
    points: 15,
    count: countConfirmed,
  },
];

const pointsPerLevel = 50;

/** What the signed-in person has reached by taking part. */
export function achievements(server: FastifyInstance, { world }: Backend): void {
  server.get('/api/users/me/achievements', async (request): Promise<Achievements> => {
    const reader = readerOf(request);
    const list = kinds.flatMap(({ id, icon, goals, points, count }): Achievement[] => {
      const current = count(world, reader);
      // Later goals are worth more: the three for likes bring 10, 20 and 30 points.
      return goals.map((goal, step) => ({ id, icon, goal, current, points: points * (step + 1) }));
    });
    const reached = list.filter(({ current, goal }) => current >= goal);
    const currentPoints = reached.reduce((sum, { points }) => sum + points, 0);
    // With 25 likes and nothing else, two goals give 10 + 20 = 30 points: level 1, and 20 to go.
    // Exactly 50 points are level 2 already, with 50 to go.
    const level = 1 + Math.floor(currentPoints / pointsPerLevel);
    return {
      levelData: { level, currentPoints, pointsToNextLevel: level * pointsPerLevel - currentPoints },
      achievements: list,
    };
  });
}
