/**
 * Rounds kilobytes up, so 1 byte shows as 1 KB; 1.5 * MB shows as 1.5 MB.
 */
const KB = 1024;
const MB = KB * KB;

export const formatDocumentSize = (bytes: number): string =>
  bytes < MB ? `${Math.ceil(bytes / KB)} KB` : `${(bytes / MB).toFixed(1)} MB`;
