/** A time in seconds as players show it: "4:05", "1:00:00". */
export function formatPlayingTime(seconds: number): string {
  const whole = Number.isFinite(seconds) ? Math.floor(seconds) : 0;
  const hours = Math.floor(whole / 3600);
  const parts = [Math.floor(whole / 60) % 60, whole % 60];
  const [first, ...others] = hours ? [hours, ...parts] : parts;
  return [first, ...others.map((part) => String(part).padStart(2, '0'))].join(':');
}
