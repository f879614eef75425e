/** The catalogue keys of what a skill can do in a chat. */
export const ChatSkillAction = {
  /** `message` */
  SendMessage: "QUINTARO_SEND_MESSAGE",
  /** `tag`, by its name */
  AddTag: "QUINTARO_ADD_TAG",
  /** To a free teammate, of the team `team_id` if there is one. */
  TransferChat: "QUINTARO_TRANSFER_CHAT",
} as const;
