/** Removes a leading list marker: a bullet, a dash or a number. */
export const cleanSummaryBullet = (bullet: string): string =>
  bullet
    .trim()
    .replace(/^(?:•|[-*]\s|\d+[.)]\s)/, "")
    .trim();

/** Splits a summary's text at line breaks and bullets. */
export const splitSummaryText = (text: string): string[] => text.split(/[\n•]/).map(cleanSummaryBullet).filter(Boolean);
