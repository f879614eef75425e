/**
 * Tells the platform from the user agent; without `navigator`, both flags are false.
 */
const userAgent = typeof navigator === "undefined" ? "" : navigator.userAgent;

/**
 * iPhones and iPads name "Mac OS X" in their user agent too.
 */
export const isMacOS = /Macintosh|Mac OS X/i.test(userAgent) && !/iPhone|iPad/i.test(userAgent);
export const isWindows = /Windows/i.test(userAgent);
