/*
 * Lets a caller steer the sandbox over HTTP: rebuild the workspace, set faults and read the log of
 * requests. The handlers act on the shared backend, so a change holds for everyone who uses it.
 */
import { z } from "zod";
import { wire } from "../../core/endpoint";
import { faultSettings } from "../../core/faults";
import type { LogEntry } from "../../core/traffic-log";
import { controlApi } from "../../services/control";

/**
 * A larger number fails validation, before the backend is touched. The limits themselves are
 * allowed.
 */
const MAX_CHATS = 10_000;
const MAX_CONTACTS = 20_000;
const MAX_TICKETS = 50_000;
const MAX_EVENTS = 100_000;

export const endpoints = [
  controlApi.post("/reset", {
    body: z.object({
      workspace: z.enum(["new", "moved", "legacy"]).optional(),
      history: z.boolean().optional(),
      source: z.string().optional(),
      hours_ago: z.number().min(0).max(1_000_000).default(0),
      chats: z.int().min(0).max(MAX_CHATS).optional(),
      archived: z.int().min(0).max(MAX_CHATS).optional(),
      contacts: z.int().min(0).max(MAX_CONTACTS).optional(),
      tickets: z.int().min(0).max(MAX_TICKETS).optional(),
      events: z.int().min(0).max(MAX_EVENTS).optional(),
    }),
    // hours_ago is taken out of the options because it counts just for a moved workspace; the
    // other kinds ignore it.
    handle({ backend, body: { workspace: kind, hours_ago, ...options } }) {
      backend.reset({
        ...options,
        isNew: kind === "new",
        isLegacy: kind === "legacy",
        movedHoursAgo: kind === "moved" ? hours_ago : undefined,
      });
      // Faults would otherwise outlive the reset. Clients lose their sockets and have to connect
      // again.
      backend.faults.set({});
      backend.faults.dropSockets();
      backend.log.clear();
    },
  }),

  controlApi.post("/faults", { body: faultSettings, handle: ({ backend, body }) => backend.faults.set(body) }),

  controlApi.get("/log", { response: wire<LogEntry[]>(), handle: ({ backend }) => backend.log.list() }),
];
