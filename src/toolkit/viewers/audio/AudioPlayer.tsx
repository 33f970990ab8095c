/*
 * Draws a sound player around an audio element that has no controls of its own. That element holds
 * the truth: the button and the slider only act on it, its events then go to `follow`, and
 * `follow` copies its state into React for the next render. So the display also stays right when
 * playback stops by itself or fails.
 */
import { type CSSProperties, type SyntheticEvent, useRef, useState } from 'react';
import { useTranslate } from '../../../core/slots/i18nSlot';
import { Icon } from '../../icons/Icon';
import { SvgIcons } from '../../icons/svg/SvgIcons';
import './audioPlayer.css';

interface AudioPlayerProps {
  src: string;
  title?: string;
  subTitle?: string;
  /** Size of the file as text, shown on the download button. */
  size?: string;
  /** Shown below the play button. */
  fileExtension?: string;
  allowDownload?: boolean;
}

/** A time in seconds as players show it: "4:05", "1:00:00". */
function formatPlayingTime(seconds: number): string {
  // A length is NaN until the metadata is there and infinite for a live stream; both show as
  // "0:00".
  const whole = Number.isFinite(seconds) ? Math.floor(seconds) : 0;
  const hours = Math.floor(whole / 3600);
  const parts = [Math.floor(whole / 60) % 60, whole % 60];
  const [first, ...others] = hours ? [hours, ...parts] : parts;
  // The first part stays unpadded: 65 seconds give "1:05", while 3725 seconds give the parts 1, 2
  // and 5 and so "1:02:05".
  return [first, ...others.map((part) => String(part).padStart(2, '0'))].join(':');
}

/** Plays a sound file within a page. */
export function AudioPlayer({ src, title, subTitle, size, fileExtension, allowDownload }: AudioPlayerProps) {
  const translate = useTranslate();
  const audio = useRef<HTMLAudioElement>(null);
  // A duration of 0 stands for an unknown length and keeps the slider disabled until `follow`
  // brings a real one.
  const [player, setPlayer] = useState({ isPaused: true, time: 0, duration: 0, hasFailed: false });
  const { isPaused, time, duration, hasFailed } = player;
  const times = `${formatPlayingTime(time)} / ${formatPlayingTime(duration)}`;

  // Serves every event of the audio element and reads the whole state each time, so the order of
  // the events does not matter. A length that is not finite becomes 0, which keeps it out of the
  // slider's `max` and of the division for the played share.
  function follow({ currentTarget }: SyntheticEvent<HTMLAudioElement>) {
    const { paused, currentTime, duration: length, error } = currentTarget;
    setPlayer({
      isPaused: paused,
      time: currentTime,
      duration: Number.isFinite(length) ? length : 0,
      hasFailed: error !== null,
    });
  }

  // Leaves the state alone; the play and pause events bring the new `isPaused`. The promise of
  // `play` also rejects when a pause comes before the sound has started, hence the catch.
  function toggle() {
    if (!isPaused) audio.current?.pause();
    // Why a file can't be played shows in the player.
    else audio.current?.play().catch((error) => console.info('The sound does not play', error));
  }

  // The slider shows `time` from the state, so it moves only once the element reports back. The
  // seeking event does that even while the sound is paused.
  function seek(seconds: number) {
    if (audio.current) audio.current.currentTime = seconds;
  }

  // The played share goes to the style sheet as a percentage: 30 of 120 seconds give 25%. After a
  // failure the play button is disabled, the error takes the subtitle's place and the times go,
  // but the download link stays.
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset belongs to a form.
    <div className="audio-player" role="group" aria-label={title}>
      {/* biome-ignore lint/a11y/useMediaCaption: the files of posts have none. */}
      <audio
        ref={audio}
        src={src}
        preload="metadata"
        onPlay={follow}
        onPause={follow}
        onTimeUpdate={follow}
        onSeeking={follow}
        onDurationChange={follow}
        onError={follow}
      />
      <button
        type="button"
        className="audio-play"
        aria-label={`${translate(isPaused ? 'AudioPlayer.play' : 'AudioPlayer.pause')} ${fileExtension ?? ''}`}
        disabled={hasFailed}
        onClick={toggle}
      >
        {isPaused ? <SvgIcons.Play width={32} height={32} /> : <SvgIcons.Pause width={32} height={32} />}
        {fileExtension && <span>{fileExtension}</span>}
      </button>
      <div className="audio-track">
        <input
          type="range"
          aria-label={translate('AudioPlayer.seek')}
          aria-valuetext={times}
          max={duration}
          step="any"
          value={time}
          disabled={!duration}
          style={{ '--played': `${duration ? (time / duration) * 100 : 0}%` } as CSSProperties}
          onChange={(event) => seek(event.target.valueAsNumber)}
        />
        <div className="audio-titles">
          <strong>{title}</strong>
          {hasFailed ? (
            <small role="status">{translate('AudioPlayer.error')}</small>
          ) : (
            subTitle && <small>{subTitle}</small>
          )}
        </div>
        {!hasFailed && (
          <span className="audio-times" aria-hidden="true">
            {times}
          </span>
        )}
      </div>
      {allowDownload && (
        <a
          className="audio-download"
          href={src}
          download
          aria-label={`${translate('AudioPlayer.download')} ${size ?? ''}`}
        >
          <Icon name="download" />
          {size && <small>{size}</small>}
        </a>
      )}
    </div>
  );
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    AudioPlayer: typeof AudioPlayer;
  }
}
