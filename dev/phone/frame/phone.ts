import { devices } from '../devices';
import type { Phone } from '../Phone';

/** The page that shows the client inside a phone and lets a person do what phones do. */
const platform =
  new URLSearchParams(window.location.search).get('platform') === 'android' ? 'android' : 'ios';
const { width, height, model } = devices[platform];

function find<Found extends HTMLElement>(selector: string): Found {
  return document.querySelector<Found>(selector) as Found;
}

const screen = document.createElement('iframe');
screen.title = `Kesmo One on ${model}`;
screen.dataset.phone = platform;
screen.src = '/';
find('#device').style.cssText = `width: ${width}px; height: ${height}px`;
find('#device').prepend(screen);

/** The phone of the page in the frame; another one after each reload. */
const phone = (): Phone | undefined => screen.contentWindow?.phone;

find('#back').hidden = platform === 'ios';
find('#back').onclick = () => phone()?.pressBack();
find('#pause').onclick = () => phone()?.events.appPaused.emit();
find('#resume').onclick = () => {
  // An app that was closed starts anew.
  if (phone()?.isLeft) screen.contentWindow?.location.reload();
  else phone()?.events.appResumed.emit();
};
find('form').onsubmit = (event) => {
  event.preventDefault();
  const link = find<HTMLInputElement>('#link').value;
  const events = phone()?.events;
  if ((event.submitter as HTMLButtonElement).name === 'deep-link') {
    events?.urlLoaded.emit({ url: link });
    return;
  }
  events?.appResumed.emit();
  events?.messagePushed.emit({ notificationID: Date.now(), link });
};

/** The value that the client has set last. */
const lastSet = (name: string): unknown => phone()?.askedFor(name).at(-1)?.[0];

setInterval(() => {
  const { calls = [], isLeft = false } = phone() ?? {};
  screen.hidden = isLeft;
  find('#status-bar').dataset.style = String(lastSet('utils.setStatusBarStyle') ?? 'automatic');
  find('#status-bar').hidden = lastSet('display.setStatusBarHidden') === true;
  find('time').textContent = new Date().toLocaleTimeString([], { hour: '2-digit', minute: '2-digit' });
  const lines = calls.slice(-15).map(({ name, parameters }) => {
    const line = document.createElement('li');
    line.textContent = `${name} ${parameters.map((value) => JSON.stringify(value)).join(', ')}`;
    return line;
  });
  find('#calls').replaceChildren(...lines.reverse());
}, 500);
