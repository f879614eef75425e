export const ACTION_PICKER_TRIGGER = "/";

/** A slash that starts a word. The query may hold spaces, but "1 / 2" and "/usr/bin" are plain text. */
export const ACTION_PICKER_PATTERN = /(?:^|\s)\/((?:[^\s/][^/\n]{0,39})?)$/;
