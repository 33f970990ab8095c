/*
 * Checks that markup drawn with styled components can move to another document together with the
 * rules it needs.
 */
import styled from 'styled-components';
import { expect, test } from 'vitest';
import { renderInto } from '../../core/dom/componentRoots';
import { renderWithStyles } from './renderWithStyles';

const Badge = styled.b`
  color: rgb(1, 2, 3);
`;

test('markup brings its styles along, also those that the page had before', async () => {
  const draw = () => {
    const place = document.createElement('div');
    renderInto(place, <Badge>New</Badge>);
    return place.innerHTML;
  };
  const first = await renderWithStyles(draw);
  // The component's rules are in the page already, so this drawing adds none; equal output shows
  // that styles are collected from the whole page.
  expect(await renderWithStyles(async () => draw())).toEqual(first);

  const frame = document.implementation.createHTMLDocument();
  frame.head.innerHTML = first.styles;
  frame.body.innerHTML = first.result;
  // The class name is generated, so the rule is found by its declaration.
  const [rule] = frame.querySelector('style')?.textContent?.match(/[^}]*rgb\(1, 2, 3\)/) ?? [];
  expect(frame.querySelector(rule?.split('{')[0] ?? 'none')?.textContent).toBe('New');
});
