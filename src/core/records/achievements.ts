export interface Achievement {
  id: string;
  goal: number;
  current: number;
  points: number;
  icon?: string;
}

/** What the user has reached so far. */
export interface Achievements {
  levelData: { level: number; currentPoints: number; pointsToNextLevel: number };
  achievements: Achievement[];
}
