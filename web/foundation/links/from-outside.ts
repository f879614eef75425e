/** The location state of a navigation that somebody began outside the page: at a notification, or in the desktop host. */
export const FROM_OUTSIDE = { isFromOutside: true };
