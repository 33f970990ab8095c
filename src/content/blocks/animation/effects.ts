import type { AnimationBlockType } from './animationTypes';

/** What each particle of an effect is born with: numbers from 0 to 1 that make it differ from the others. */
export interface Particle {
  /** Which of the particles it is, from 0 to 1. */
  place: number;
  speed: number;
  turn: number;
  size: number;
  colour: string;
}

interface Effect {
  seconds: number;
  count: number;
  colours: string[];
  /** Draws the particle as it is after that many seconds, in a window of that size. */
  draw(
    canvas: CanvasRenderingContext2D,
    particle: Particle,
    time: number,
    width: number,
    height: number,
  ): void;
}

const bright = ['#e8505b', '#f9d56e', '#14b1ab', '#5b8def', '#f28f3b', '#a06cd5'];

/** How far something has come after a time, when the air slows it down until it stops. */
const glide = (speed: number, time: number) => (speed * (1 - Math.exp(-2 * time))) / 2;

function fillCircle(canvas: CanvasRenderingContext2D, x: number, y: number, radius: number): void {
  canvas.beginPath();
  canvas.arc(x, y, radius, 0, 2 * Math.PI);
  canvas.fill();
}

export const effects: Record<AnimationBlockType, Effect> = {
  /** Shot from both lower corners, then sailing down. */
  confetti: {
    seconds: 6,
    count: 220,
    colours: bright,
    draw(canvas, { place, speed, turn, size }, time, width, height) {
      const isLeft = place < 0.5;
      const angle = 0.9 + turn * 0.6;
      const push = height * (1 + speed * 1.6);
      const way = glide(push * Math.cos(angle), time) + Math.sin(time * 3 + turn * 9) * 12;
      const x = isLeft ? way : width - way;
      const y = height - glide(push * Math.sin(angle), time) + 60 * time ** 1.8;
      canvas.translate(x, y);
      canvas.rotate(time * (turn - 0.5) * 12);
      canvas.scale(1, Math.cos(time * (4 + speed * 6)));
      canvas.fillRect(-6, -4, 9 + size * 7, 7 + size * 4);
    },
  },
  /** Rising one after the other, with a string. */
  balloons: {
    seconds: 9,
    count: 28,
    colours: bright,
    draw(canvas, { place, speed, turn, size }, time, width, height) {
      const radius = 18 + size * 16;
      const x = place * width + Math.sin(time + turn * 6) * 18;
      const y = height + 2 * radius - (time - turn * 3) * (height / 5) * (1 + speed * 0.5);
      canvas.translate(x, y);
      canvas.rotate(Math.sin(time + turn * 6) * 0.08);
      canvas.strokeStyle = 'rgb(0 0 0 / 25%)';
      canvas.beginPath();
      canvas.moveTo(0, radius * 1.25);
      canvas.quadraticCurveTo(Math.sin(time * 2) * 8, radius * 2, 0, radius * 2.8);
      canvas.stroke();
      canvas.beginPath();
      canvas.ellipse(0, 0, radius, radius * 1.2, 0, 0, 2 * Math.PI);
      canvas.moveTo(0, radius * 1.15);
      canvas.lineTo(-5, radius * 1.32);
      canvas.lineTo(5, radius * 1.32);
      canvas.fill();
      canvas.fillStyle = 'rgb(255 255 255 / 35%)';
      canvas.beginPath();
      canvas.ellipse(-radius * 0.35, -radius * 0.5, radius * 0.16, radius * 0.3, 0.5, 0, 2 * Math.PI);
      canvas.fill();
    },
  },
  /** Seven rockets, each of which bursts into a ball of sparks. */
  fireworks: {
    seconds: 7,
    count: 7 * 70,
    colours: bright,
    draw(canvas, { place, speed, turn, size }, time, width, height) {
      const rocket = Math.floor(place * 7);
      const x = width * (0.15 + ((rocket * 3) % 7) * 0.117);
      const top = height * (0.2 + ((rocket * 5) % 7) * 0.05);
      const rise = time - rocket * 0.6;
      const burst = rise - 1;
      if (rise < 0 || burst > 2) return;
      canvas.fillStyle = bright[rocket % bright.length];
      if (burst < 0) {
        fillCircle(canvas, x, height - (height - top) * (1 - (1 - rise) ** 2), 3);
        return;
      }
      const angle = turn * 2 * Math.PI;
      const way = glide((0.4 + speed) * 380, burst);
      canvas.globalAlpha = Math.max(0, 1 - burst / 2);
      canvas.translate(x, top + 40 * burst ** 2);
      canvas.rotate(angle);
      // A spark is long while it is fast.
      canvas.fillRect(way, -1.5, 4 + size * 3 + 40 * Math.exp(-3 * burst), 3);
    },
  },
  snow: {
    seconds: 10,
    count: 160,
    colours: ['#a9cbe8', '#7fb2dd', '#5b9bd0'],
    draw(canvas, { place, speed, turn, size, colour }, time, width, height) {
      const x = place * width + Math.sin(time * (0.5 + speed) + turn * 6) * 30;
      const y = -10 + (time - turn * 5) * (height / 5) * (1 + speed * 0.5);
      const radius = 4 + size * 6;
      canvas.translate(x, y);
      canvas.rotate(time * (turn - 0.5));
      canvas.strokeStyle = colour;
      canvas.lineWidth = 1.5;
      canvas.beginPath();
      for (let arm = 0; arm < 3; arm++) {
        canvas.rotate(Math.PI / 3);
        canvas.moveTo(-radius, 0);
        canvas.lineTo(radius, 0);
      }
      canvas.stroke();
    },
  },
};
