/*
 * Gives tests their own routes to reset the workspace, sign a teammate in, act as a chatting
 * customer and set faults. Each route reads loosely typed JSON through the field helpers, which
 * reject wrong values, and then calls the functions that work on the shared backend. Answers hold
 * just the ids, tokens or texts that a test needs for its next step. `findChat` serves the routes
 * that name a chat.
 */
import deployment from "@/foundation/config/deployment.json";
import type { Backend } from "../backend";
import { getChoice, getOptionalNumber, getOptionalText, getText } from "../fields";
import { invalid, notFound } from "../service-error";
import { answer, createRoutes, describeError, readJson, type SandboxContext } from "../services/service";
import type { Assignment } from "../workspace/chats/threads";
import { beginConversation, sayAsCustomer, toCustomerView } from "../workspace/customer-side";
import { resetWorkspace } from "../workspace/state";
import { defineCustomerCalls } from "./customer-calls";

const MAX_CHATS = 10_000;
const MAX_EVENTS = 100_000;

/**
 * Passes undefined through, so an omitted count stays distinguishable from an explicit 0.
 * Fractions, negative numbers and values above `max` are rejected; `max` itself is allowed.
 */
function readCount(value: number | undefined, max: number): number | undefined {
  if (value !== undefined && (!Number.isInteger(value) || value < 0 || value > max)) {
    throw invalid(`Numbers must be whole and between 0 and ${max}`);
  }
  return value;
}

/** The side entrance for tests: they set the scene here, play the customer and disturb the services. */
export const createControlDoor = (backend: Backend) =>
  createRoutes(describeError, (door) => {
    // The workspace is not unpacked here but read from `backend` on each request, so that handlers
    // see the current one after a reset.
    const { log, faults, signIns } = backend;

    const findChat = (c: SandboxContext) => {
      const chat = backend.workspace.chats.get(c.req.param("id") ?? "");
      if (!chat) throw notFound("Chat");
      return chat;
    };

    door.post("/reset", async (c) => {
      const body = await readJson(c);
      // Without `workspace` the kind stays undefined and neither variant applies. `hours_ago`
      // counts only for "moved", where it defaults to 0.
      const kind = body.workspace === undefined ? undefined : getChoice(body, "workspace", ["new", "moved"]);
      resetWorkspace(backend, {
        isNew: kind === "new",
        source: getOptionalText(body, "source"),
        movedHoursAgo: kind === "moved" ? (getOptionalNumber(body, "hours_ago") ?? 0) : undefined,
        chats: readCount(getOptionalNumber(body, "chats"), MAX_CHATS),
        events: readCount(getOptionalNumber(body, "events"), MAX_EVENTS),
      });
      // An empty object ends delays, failure rules and socket refusal, but does not cut open
      // sockets. The separate drop does that, so that clients reconnect and read the new
      // workspace.
      faults.set({});
      faults.dropSockets();
      return answer(c);
    });

    door.post("/sign-in", async (c) => {
      const { accounts, mainAgentId } = backend.workspace;
      // Without an email the main agent is signed in, whose id is compared like an address. Case
      // is ignored on both sides.
      const email = (getOptionalText(await readJson(c), "email") ?? mainAgentId).toLowerCase();
      const account = accounts.find((candidate) => candidate.email.toLowerCase() === email);
      if (!account) throw notFound("Teammate");
      const tokens = signIns.startSession(account.account_id, deployment.config.auth.clientId);
      return answer(c, {
        access: tokens.access_token,
        refresh: tokens.refresh_token,
        expiresIn: tokens.expires_in,
        tokenTimestamp: Date.now(),
      });
    });

    door.post("/chats", async (c) => {
      const body = await readJson(c);
      const assign = body.assign === undefined ? "agent" : getChoice(body, "assign", ["agent", "queue", "none"]);
      // "agent" becomes an object naming the main agent, while "queue" and "none" are already
      // valid assignments and pass as they are.
      const assignment: Assignment = assign === "agent" ? { agentId: backend.workspace.mainAgentId } : assign;
      const chat = beginConversation(backend, {
        name: getOptionalText(body, "name"),
        text: getText(body, "text"),
        assignment,
      });
      return answer(c, {
        chat_id: chat.id,
        thread_id: chat.thread.id,
        customer_id: chat.users.find(({ type }) => type === "customer")?.id,
      });
    });

    door.post("/chats/:id/messages", async (c) => {
      const chat = findChat(c);
      const event = sayAsCustomer(backend, chat, getText(await readJson(c), "text"));
      return answer(c, { event_id: event.id });
    });

    door.get("/chats/:id", (c) => {
      const { active, messages } = toCustomerView(findChat(c));
      return answer(c, { active, messages: messages.map(({ from, text }) => ({ from, text })) });
    });

    door.post("/faults", async (c) => {
      // `set` reads the whole body before it changes anything, so a malformed request leaves the
      // faults in force as they were.
      faults.set(await readJson(c));
      return answer(c);
    });

    door.get("/log", (c) => answer(c, log.list()));
    /** The letters that the services would have sent. */
    door.get("/emails", (c) => answer(c, backend.workspace.emails));

    defineCustomerCalls(door, backend);
  });
