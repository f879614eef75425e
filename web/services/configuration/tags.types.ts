/** A label for chats. Its name is its key. */
export interface ChatTag {
  name: string;
  /** The teams that may use it; team 0 is everybody. */
  group_ids: number[];
  /** Empty for a tag that the system made. */
  author_id: string;
  created_at: string;
}

export interface ListTagsRequest {
  filters?: { group_ids?: number[] };
}

export type ChatTagChanges = Pick<ChatTag, "name" | "group_ids">;
