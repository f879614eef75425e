/*
 * Runs the chat in which a skill is built, answering each action with a stream of server-sent
 * events. A start action creates the session that later actions need. `respond` works out the
 * whole reply first; the stream then plays it back slowly, word by word, as a live model would. A
 * control endpoint can make the next reply fail or break off.
 */
import { setTimeout as sleep } from "node:timers/promises";
import { streamSSE } from "hono/streaming";
import { z } from "zod";
import { AccountsScope } from "@/services/accounts/account-roles";
import { SkillBuilderActionKind as Kind, SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { newId } from "../../core/ids";
import { nonBlank } from "../../core/schemas";
import { forbidden, found, invalid } from "../../core/service-error";
import { getScopes } from "../../services/accounts";
import { controlApi } from "../../services/control";
import { ruxoApi } from "../../services/ruxo";
import { respond, type Say } from "./builder-conversation";
import type { BuilderSession } from "./skill-builder.state";

/**
 * Both pauses are in milliseconds.
 */
const THINKING_PAUSE = 200;
const WORD_PAUSE = 12;

const text = nonBlank;
const action = z.discriminatedUnion("kind", [
  z.object({
    kind: z.literal(Kind.BuilderStart),
    payload: z.object({ text, mode: z.enum(SkillModeKind), ai_agent_id: z.string().optional() }),
  }),
  z.object({ kind: z.literal(Kind.MessageSend), payload: z.object({ text }) }),
  z.object({
    kind: z.literal(Kind.InteractionResolve),
    payload: z.object({ interaction_id: z.string(), value: z.unknown().optional() }),
  }),
  z.object({ kind: z.literal(Kind.InteractionDismiss), payload: z.object({ interaction_id: z.string() }) }),
]);

export const endpoints = [
  ruxoApi.post("/nlp-gateway/v3/agents/skills/builder/chat", {
    body: z.object({ request_id: z.uuid(), session_id: z.string().optional(), action }),
    handle({ workspace, account, body, c }) {
      const { request_id, session_id, action } = body;
      const { builderSessions: sessions } = workspace;
      let session = session_id === undefined ? undefined : sessions.get(session_id);
      // Checked before the start action below, so nobody can overwrite another person's
      // conversation by sending its id.
      if (session && session.ownerId !== account.account_id) throw forbidden("This is somebody else's conversation");
      const isStart = action.kind === Kind.BuilderStart;
      if (isStart) {
        const { mode, ai_agent_id: agentId } = action.payload;
        if (mode === SkillModeKind.AiAgent) {
          if (!getScopes(account).includes(AccountsScope.ManageAiAgents)) throw forbidden("Only admins may do this");
          if (!workspace.aiAgents.some(({ id }) => id === agentId)) throw invalid("`ai_agent_id` names no AI agent");
        }
        // Starting with a known id replaces the old conversation. The new one has no `workflowId`,
        // so saving it makes a new skill.
        session = {
          id: session_id ?? newId(),
          ownerId: account.account_id,
          mode: mode === SkillModeKind.AiAgent && agentId ? { kind: mode, agentId } : { kind: SkillModeKind.Workspace },
          name: "",
          description: "",
          steps: [],
        } satisfies BuilderSession;
        sessions.set(session.id, session);
      }
      // Any action but a start needs a session that exists already.
      const { id } = found(session, "Session");
      const fault = workspace.builderFault;
      // A fault applies to one reply. It is cleared only after the checks above, so a refused
      // request doesn't use it up.
      workspace.builderFault = null;
      // Worked out before the stream opens. With "cut", the conversation has therefore moved on
      // although the client misses the reply; with "error", `respond` isn't called and it stays as
      // it was.
      const events: Say[] = [
        ...(isStart ? [["session.created", { session_id: id }] satisfies Say] : []),
        ...(fault === "error"
          ? [["error", { code: "internal", message: "The sandbox was told to fail" }] satisfies Say]
          : respond(workspace, found(session, "Session"), action)),
      ];

      return streamSSE(c, async (stream) => {
        const send = ([event, data]: Say) => stream.writeSSE({ event, data: JSON.stringify({ request_id, ...data }) });
        for (const event of events) {
          const [name, data] = event;
          const isCut = fault === "cut" && name !== "session.created";
          if (name !== "session.created") await sleep(THINKING_PAUSE);
          if (name === "assistant.completed") {
            // Each piece keeps the space after it, so the client can simply join them: "Add a tag"
            // gives "Add ", "a " and "tag".
            const words = data.text.match(/\S+\s*/g) ?? [];
            // A cut reply stops halfway, rounded down: of 5 words, 2 are sent.
            for (const word of isCut ? words.slice(0, words.length / 2) : words) {
              await send(["assistant.delta", { message_id: data.message_id, text: word }]);
              await sleep(WORD_PAUSE);
            }
          }
          if (isCut) {
            // Destroying the socket makes the client see a broken connection; just returning would
            // end the stream normally. `session.created` has gone out by then, so the client knows
            // the id to go on with.
            c.env.incoming?.socket.destroy();
            return;
          }
          // After the deltas, `assistant.completed` still carries the full text.
          await send(event);
        }
      });
    },
  }),

  controlApi.post("/skill-builder", {
    body: z.object({ next: z.enum(["cut", "error"]) }),
    handle({ workspace, body }) {
      // Waits for the next chat request that is accepted, whoever sends it in this workspace. A
      // second call before that replaces the first.
      workspace.builderFault = body.next;
    },
  }),
];
