/*
 * Draws one effect on a canvas, frame by frame. Each particle gets its random numbers once, and
 * the effect's draw function works out its place from the time that has passed, so no positions
 * are kept between frames.
 */
import type { AnimationBlockType } from './animationTypes';
import { effects, type Particle } from './effects';

/** Lets an effect fly over the element once; resolves when it is over, or as soon as the element has gone. */
export function playAnimation(type: AnimationBlockType, over: HTMLElement): Promise<void> {
  const { seconds, count, colours, draw } = effects[type];
  const particles = Array.from({ length: count }, (_, index): Particle => {
    const [speed, turn, size] = [Math.random(), Math.random(), Math.random()];
    // Evenly spread instead of random: of 220 confetti pieces, numbers 0 to 109 get a place below
    // 0.5 and start on the left.
    return { place: index / count, speed, turn, size, colour: colours[index % colours.length] };
  });
  const canvas = over.appendChild(document.createElement('canvas'));
  // A ratio of 3 is cut to 2, so an area 400 wide gets 800 canvas pixels, while effects still
  // count in 400.
  const scale = Math.min(devicePixelRatio, 2);
  const [width, height] = [over.clientWidth, over.clientHeight];
  canvas.width = width * scale;
  canvas.height = height * scale;
  canvas.style.width = '100%';
  const context = canvas.getContext('2d');
  const start = performance.now();

  return new Promise((resolve) => {
    const drawAll = () => {
      const time = (performance.now() - start) / 1000;
      if (!context || !over.isConnected || time > seconds) return resolve();
      context.clearRect(0, 0, canvas.width, canvas.height);
      for (const particle of particles) {
        // Effects move, turn and fade the context; restoring it keeps that from the next particle.
        context.save();
        context.scale(scale, scale);
        // In its last second an effect fades away.
        context.globalAlpha = Math.min(1, seconds - time);
        context.fillStyle = particle.colour;
        draw(context, particle, time, width, height);
        context.restore();
      }
      requestAnimationFrame(drawAll);
    };
    drawAll();
  });
}
