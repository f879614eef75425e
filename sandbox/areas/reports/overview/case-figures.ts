/*
 * Merges chats and new tickets into one plain list of cases, reduced to a kind and a time, so that
 * totals and series can treat both alike. `selectCases` applies the viewer's rights and the agent
 * filter, and `countCases` then counts such a list or a part of it.
 */
import { countBy } from "es-toolkit";
import type { TotalCasesRecord } from "@/services/reports/chat-reports.types";
import { getStartTime, type ReportViewer, selectChats } from "../chats/chat-figures";
import type { TimeRange } from "../report-query";
import { selectNewTickets } from "../tickets/ticket-figures";

interface Case {
  kind: "chats" | "tickets";
  at: string;
}

/**
 * Tickets are visible to those whose account is also an agent of the help desk.
 */
export const seesTickets = ({ workspace, agent }: ReportViewer): boolean =>
  workspace.helpDesk.records.agents.some(({ ID }) => ID === agent.account_id);

/** The chats and the new tickets that the viewer may see. `agents` mixes the ids of both products. */
export function selectCases(viewer: ReportViewer, filters: TimeRange & { agents?: { values: string[] } }): Case[] {
  // Without an agent filter no ticket is dropped here, while an empty list of agents drops them
  // all.
  const agentIds = filters.agents?.values;
  const tickets = (seesTickets(viewer) ? selectNewTickets(viewer.workspace, filters) : []).filter(
    ({ assignment }) => !agentIds || agentIds.includes(assignment.agent?.ID ?? ""),
  );
  return [
    ...selectChats(viewer, filters).map((item): Case => ({ kind: "chats", at: getStartTime(item) })),
    ...tickets.map(({ createdAt }): Case => ({ kind: "tickets", at: createdAt })),
  ];
}

export function countCases(cases: Case[]): TotalCasesRecord {
  // `countBy` has no key for a kind that does not occur, hence the zeros: two chats alone give
  // total 2, chats 2, tickets 0.
  const { chats = 0, tickets = 0 } = countBy(cases, ({ kind }) => kind);
  return { total: cases.length, chats, tickets };
}
