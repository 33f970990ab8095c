import { scenes } from './scenes';

/** The colours of each place: of the sky from above to below, and of three layers of land or water. */
const places = {
  day: ['#9fd0d6', '#eef3e2', '#a9c9ad', '#7fae90', '#5b907a'],
  dawn: ['#f0a681', '#fbe7c6', '#c79c98', '#94768a', '#675a78'],
  night: ['#1a2542', '#55628f', '#2f3a60', '#242d4d', '#19203a'],
  snow: ['#a9c3d8', '#eef3f7', '#d3e0ea', '#e7eff5', '#f9fbfd'],
  sea: ['#a4d1e4', '#f6ecd4', '#7db6c4', '#5a9db0', '#3f8399'],
  inside: ['#ecdfcb', '#f6eee0', '#f6eee0', '#b98559', '#a97549'],
} as const;

/** Draws the picture of that name; nothing for a name that nobody has drawn. */
export function drawScene(name: string): Buffer | undefined {
  const scene = scenes[name];
  if (!scene) return undefined;
  const [above, below, far, middle, near] = places[scene.place];
  const land =
    scene.place === 'inside'
      ? `<rect y="656" width="1600" height="244" fill="${middle}"/><rect y="656" width="1600" height="12" fill="${near}"/>`
      : scene.place === 'sea'
        ? `<rect y="606" width="1600" height="294" fill="${far}"/><rect y="700" width="1600" height="200" fill="${middle}"/><rect y="820" width="1600" height="80" fill="${near}"/>`
        : `<path d="M0 560Q260 440 560 540T1180 500T1600 560V900H0z" fill="${far}"/>
           <path d="M0 640Q340 540 760 630T1600 590V900H0z" fill="${middle}"/>
           <path d="M0 730Q500 660 980 716T1600 700V900H0z" fill="${near}"/>`;
  return Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1600 900" width="1600" height="900">
    <defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="${above}"/><stop offset=".7" stop-color="${below}"/></linearGradient></defs>
    <rect width="1600" height="900" fill="url(#sky)"/>${land}${scene.motif}</svg>`);
}
