/** The type of a story's connection to the live chat. */
export const LIVE_CHAT_CHANNEL = "quintaro";

export interface MirroweChannel {
  id: string;
  /** `LIVE_CHAT_CHANNEL`, or the name of another messaging service. */
  type: string;
  name: string;
  enabled: boolean;
}

/** A bot. */
export interface MirroweStory {
  id: string;
  name: string;
  /** Stories of version 1 can only be edited in the bot builder itself. */
  version: number;
  channels: MirroweChannel[];
}

export interface MirroweKnowledge {
  id: string;
  name: string;
}
