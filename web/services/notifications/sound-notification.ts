/** The notification sounds; each value is also the sound's file name. */
export const SoundNotification = {
  Message: "message",
  IncomingChat: "incoming_chat",
  QueuedVisitor: "queued_visitor",
  ReturningVisitor: "returning_visitor",
  NewVisitor: "new_visitor",
} as const;
export type SoundNotification = (typeof SoundNotification)[keyof typeof SoundNotification];

/** Of the waiting sounds, the one with the lowest number plays first. */
export const SOUND_PRIORITIES: Record<SoundNotification, number> = {
  [SoundNotification.Message]: 1,
  [SoundNotification.IncomingChat]: 2,
  [SoundNotification.QueuedVisitor]: 3,
  [SoundNotification.ReturningVisitor]: 4,
  [SoundNotification.NewVisitor]: 5,
};
