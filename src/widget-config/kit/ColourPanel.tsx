/*
 * Edits one colour in several ways: by a picker, a hexadecimal field, four number fields and
 * preset buttons. The panel keeps no colour of its own. It splits the given text into channels,
 * draws each control from them, and hands each change to the owner as text, so nothing moves until
 * the owner passes the new colour back. The text fields keep only what is being typed, and drop it
 * on blur.
 */
import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { HexColorInput, type RgbaColor, RgbaColorPicker } from 'react-colorful';
import styled from 'styled-components';
import { i18n } from '../../core/texts/i18n';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { readChannels, toHex, writeColour } from './colourText';

const Panel = styled.div`
  width: 220px;

  .react-colorful {
    width: 100%;
    height: 150px;
  }

  input {
    padding: var(--space-1) 2px;
    font-size: var(--text-s);
    text-align: center;
    appearance: textfield;
  }

  input::-webkit-inner-spin-button {
    appearance: none;
  }
`;

/**
 * The wide first column holds the hexadecimal field, the other four one channel each; another
 * channel needs another column here.
 */
const Inputs = styled.div`
  display: grid;
  grid-template-columns: 72px repeat(4, 1fr);
  gap: var(--space-1);
  margin-top: var(--space-3);

  > * {
    font-size: var(--text-xs);
    font-weight: normal;
    text-align: center;
  }
`;

const Presets = styled.div`
  display: flex;
  flex-wrap: wrap;
  gap: var(--space-2);
  margin-top: var(--space-3);

  button {
    width: 24px;
    height: 24px;
    border: 1px solid var(--line-strong);
    border-radius: var(--radius-s);
    cursor: pointer;
  }
`;

interface ChannelInputProps {
  label: string;
  name: string;
  value: number;
  /**
   * Also decides the step: a maximum of 1 means hundredths, all others whole numbers.
   */
  max: number;
  onChange: (value: number) => void;
}

interface HexInputProps {
  label: string;
  value: string;
  /**
   * HexColorInput calls this only when the text is a complete colour, so half-typed digits never
   * get here.
   */
  onChange: (hex: string) => void;
}

/** Three digits are a colour, too. What is typed stays as it is until people leave the field, so that six can follow. */
function HexInput({ label, value, onChange }: HexInputProps) {
  // The value at the time of focus. While it is set, the input's colour prop doesn't change, so
  // the owner's answer to each key can't rewrite the text; undefined lets the current value
  // through again.
  const [given, setGiven] = useState<string>();
  return (
    <HexColorInput
      prefixed
      aria-label={label}
      color={given ?? value}
      onChange={onChange}
      onFocus={() => setGiven(value)}
      onBlur={() => setGiven(undefined)}
    />
  );
}

/** A number that one can also clear while typing. */
function ChannelInput({ label, name, value, max, onChange }: ChannelInputProps) {
  // The raw text while somebody types. A cleared field is an empty string, which ?? keeps, so the
  // old number doesn't jump back in.
  const [typed, setTyped] = useState<string>();
  return (
    <label>
      <input
        type="number"
        aria-label={name}
        min={0}
        max={max}
        step={max === 1 ? 0.01 : 1}
        value={typed ?? value}
        onChange={({ target }) => {
          setTyped(target.value);
          // Empty, out-of-range or off-step text stays visible but goes no further. Typing 300 for
          // red passes on 3 and 30, then stops at the maximum of 255; on blur the field shows 30
          // again.
          if (target.value && target.validity.valid) onChange(target.valueAsNumber);
        }}
        onBlur={() => setTyped(undefined)}
      />
      {label}
    </label>
  );
}

/**
 * Each channel is a key of the colour object, by which the panel reads and replaces a single
 * number; "as const" keeps the keys exact enough for that. The names are message ids.
 */
const channels = [
  { channel: 'r', name: 'Red', max: 255 },
  { channel: 'g', name: 'Green', max: 255 },
  { channel: 'b', name: 'Blue', max: 255 },
  { channel: 'a', name: 'Opacity', max: 1 },
] as const;

/** Names the picker's parts for screen readers; it knows only English names. */
function usePickerNames(panel: RefObject<HTMLElement | null>) {
  const translate = useMessages();
  // Has no dependency list on purpose: the picker writes its English value text anew when the
  // colour changes, so this must follow each render.
  useLayoutEffect(() => {
    // Relies on the order in which the picker draws its sliders; opacity comes last.
    const [area, hue, opacity] = panel.current?.querySelectorAll('.react-colorful [role="slider"]') ?? [];
    // Takes just the numbers, as the text may already be translated by an earlier run. "Saturation
    // 40%, Brightness 80%" gives 40 and 80, which fill {0} and {1}.
    const shares = area?.getAttribute('aria-valuetext')?.match(/\d+/g);
    area?.setAttribute('aria-label', i18n.get('engine.Color Picker'));
    area?.setAttribute('aria-valuetext', i18n.get('engine.Saturation {0}%, Brightness {1}%', shares));
    hue?.setAttribute('aria-label', translate('Hue'));
    opacity?.setAttribute('aria-label', translate('Opacity'));
  });
}

interface ColourPanelProps {
  colour?: string;
  /**
   * Each text serves as key, spoken name and background, so it must be a CSS colour that occurs
   * once. An empty list leaves the whole block out.
   */
  presetColors: readonly string[];
  onChange: (colour: string) => void;
}

/** A colour to point at, to type or to take from the presets. */
export function ColourPanel({ colour, presetColors, onChange }: ColourPanelProps) {
  const translate = useMessages();
  const current = readChannels(colour);
  // For changes that bring a whole colour. The hexadecimal field adds the current opacity first,
  // since its digits have none; a preset brings its own.
  const pick = (next: RgbaColor) => onChange(writeColour(next));
  const panel = useRef<HTMLDivElement>(null);
  usePickerNames(panel);
  return (
    <Panel ref={panel}>
      <RgbaColorPicker color={current} onChange={pick} />
      <Inputs>
        <div>
          <HexInput
            label={translate('Color as hexadecimal number')}
            value={toHex(current)}
            onChange={(hex) => pick({ ...readChannels(hex), a: current.a })}
          />
          Hex
        </div>
        {channels.map(({ channel, name, max }) => (
          <ChannelInput
            key={channel}
            label={channel.toUpperCase()}
            name={translate(name)}
            value={current[channel]}
            max={max}
            onChange={(value) => onChange(writeColour({ ...current, [channel]: value }, true))}
          />
        ))}
      </Inputs>
      {presetColors.length > 0 && (
        <Presets>
          {presetColors.map((preset) => (
            <button
              key={preset}
              type="button"
              aria-label={preset}
              style={{ background: preset }}
              onClick={() => pick(readChannels(preset))}
            />
          ))}
        </Presets>
      )}
    </Panel>
  );
}
