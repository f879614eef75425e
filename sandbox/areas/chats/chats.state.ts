import type { AreaState } from "../../core/workspace";
import { addConversations, addManyClosedChats, addManyConversations } from "./sample/add-conversations";
import type { StoredChat } from "./stored-chat";

interface ChatsData {
  chats: Map<string, StoredChat>;
  /** Event ids by agent and socket request id, so that a repeated request makes one message. */
  sentEvents: Map<string, string>;
}

interface ChatsLive {
  /** The agent id of each logged-in socket session. */
  connected: Map<string, string>;
}

declare module "../../core/workspace" {
  interface Workspace extends ChatsData {}
}

declare module "../../core/backend" {
  interface Backend extends ChatsLive {}
}

export const state: AreaState<ChatsData, ChatsLive> = {
  createSample: () => ({ chats: new Map(), sentEvents: new Map() }),
  populate(workspace) {
    const { isNew, chats, events, archived = 0 } = workspace.options;
    if (isNew) return;
    if (chats === undefined && events === undefined) addConversations(workspace);
    else addManyConversations(workspace, chats ?? 20, events);
    addManyClosedChats(workspace, archived);
  },
  createLive: () => ({ connected: new Map() }),
};
