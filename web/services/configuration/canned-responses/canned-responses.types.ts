/** A canned response for chats. */
export interface ChatCannedResponseRecord {
  id: number;
  /** May hold variables. */
  text: string;
  /** Shortcuts, and the chat events after which the response is suggested. */
  tags: string[];
  /** The team that may use it; 0 is everybody. */
  group_id: number;
  /** Only its author sees it. */
  is_private: boolean;
  /** Empty for a response that the system made. */
  author_id: string;
  created_at?: string;
  modified_at?: string;
}

export interface ListCannedResponsesRequest {
  visibility?: "all" | "shared" | "private";
  filters?: { group_ids?: number[] };
}

export type CannedResponseChanges = Pick<ChatCannedResponseRecord, "id"> &
  Partial<Pick<ChatCannedResponseRecord, "text" | "tags" | "group_id" | "is_private">>;

export type NewCannedResponse = Pick<ChatCannedResponseRecord, "text"> & Omit<CannedResponseChanges, "id" | "text">;

export interface CannedResponsePushes {
  canned_response_created: ChatCannedResponseRecord;
  canned_response_updated: ChatCannedResponseRecord;
  canned_response_deleted: { id: number };
}
