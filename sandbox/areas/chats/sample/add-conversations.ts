/*
 * Fills a workspace with sample chats: addConversations adds the scripted set, the other two
 * functions as many generated chats as asked for. Each goes through addScriptedChat, which stores
 * it in the workspace under an id made from the customer's name, so names have to differ from chat
 * to chat.
 */
import type { Workspace } from "../../../core/workspace";
import { Agent, Team } from "../../team/sample";
import { countQueue } from "../queue";
import { CLOSED_CHATS } from "./closed-chats";
import { createHistory } from "./history";
import { createSmallTalk, LONG_CHAT } from "./long-chat";
import { OWN_CHATS } from "./own-chats";
import { addScriptedChat } from "./script";
import { TEAM_CHATS } from "./team-chats";
import { VARIED_CHATS } from "./varied-chats";
import { WAITING_CHATS } from "./waiting-chats";

export function addConversations(workspace: Workspace): void {
  const scripts = [
    ...OWN_CHATS,
    ...VARIED_CHATS,
    LONG_CHAT,
    ...WAITING_CHATS,
    ...TEAM_CHATS,
    ...CLOSED_CHATS,
    ...createHistory(),
  ];
  for (const script of scripts) addScriptedChat(workspace, script);
  // Comes after the loop because addScriptedChat gives each queued chat position 1 on its own; the
  // count needs all of them in place.
  countQueue(workspace);
}

const USUAL_LENGTH = 50;

/** Open chats of the main agent in any number, the newest of them in any length: for measuring. */
export function addManyConversations(workspace: Workspace, chats: number, firstLength = USUAL_LENGTH): void {
  // Chat 0 ends 1 minute ago and chat 10 ends 2 minutes ago, so the first stays the newest, and
  // firstLength applies to it alone.
  for (let index = 0; index < chats; index++) {
    addScriptedChat(workspace, {
      customer: { name: `Customer ${index + 1}`, city: "Stockholm", pages: ["/"] },
      teamId: Team.General,
      agentId: Agent.Nora,
      state: "open",
      threads: [
        { from: 60 + index, to: 1 + index / 10, lines: createSmallTalk(index === 0 ? firstLength : USUAL_LENGTH) },
      ],
    });
  }
}

/** Closed chats in any number, one every four minutes: for measuring. */
export function addManyClosedChats(workspace: Workspace, count: number): void {
  for (let index = 0; index < count; index++) {
    // The first chat runs from 10 to 7 minutes ago, the second from 14 to 11, so no two overlap.
    const from = 10 + index * 4;
    addScriptedChat(workspace, {
      customer: { name: `Past customer ${index + 1}`, city: "Stockholm" },
      teamId: Team.General,
      agentId: index % 2 ? Agent.Tom : Agent.Nora,
      state: "closed",
      threads: [{ from, to: from - 3, tags: index % 3 ? [] : ["delivery"], lines: createSmallTalk(8) }],
    });
  }
}
