import { zarn } from '../../core/registry/zarn';

interface BeepOptions {
  type?: string;
}

const sounds = ['notification'];

/** A short sound, played when it is created. */
export class Beep {
  constructor({ type = '' }: BeepOptions = {}) {
    const player = document.createElement('audio');
    if (!player.canPlayType) return;
    const name = sounds.includes(type) ? type : sounds[0];
    player.src = `/sound/shared/${name}.${player.canPlayType('audio/mp3') ? 'mp3' : 'wav'}`;
    // Browsers may refuse until somebody has touched the page.
    player.play()?.catch((error) => console.info('The sound waits for its user', error));
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.widget.Beep': typeof Beep;
  }
}
zarn.setModule('corvane.ui.widget.Beep', Beep);
