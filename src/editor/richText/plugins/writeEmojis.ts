const emoji = String.raw`(?:\p{Extended_Pictographic}|\p{Regional_Indicator}|[\d#*]\uFE0F?\u20E3)`;
/** Such as of a colour, or of two joined ones. */
const emojiDetail = String.raw`[\p{Emoji_Modifier}\uFE0F\u200D\u{E0020}-\u{E007F}]*`;
const onlyEmojis = new RegExp(`^(?:${emoji}${emojiDetail})+$`, 'u');

/** Chats and mails have pictures in the place of emojis. */
export function writeEmojis(pasted: HTMLElement): void {
  for (const picture of pasted.querySelectorAll('img')) {
    const words = picture.alt.trim();
    if (onlyEmojis.test(words)) picture.replaceWith(words);
  }
}
