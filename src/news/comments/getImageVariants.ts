import type { ImageVariant, MediaImage } from '../../core/records/media';

/** The size of a comment's picture that stands beside the text, and the one that fills the screen; nothing without both. */
export function getImageVariants(
  image?: MediaImage | null,
): { preview: ImageVariant; full: ImageVariant } | undefined {
  const { compact, original, original_scaled } = image ?? {};
  const preview = compact ?? original_scaled ?? original;
  const full = original_scaled ?? original ?? compact;
  return preview?.url && full?.url ? { preview, full } : undefined;
}
