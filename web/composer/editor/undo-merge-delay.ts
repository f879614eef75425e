/** Changes closer together than this are one undo step. */
export const UNDO_MERGE_DELAY = 1000;
