import { z } from "zod";
import { type ActionDeclaration, createApi, type Endpoint } from "../../../core/endpoint";
import { integers, strings } from "../../../core/schemas";
import type { Workspace } from "../../../core/workspace";
import { authenticateHelpDeskAgent, type HelpDeskCaller } from "../../../services/fernholt";
import { quintaroService } from "../../../services/quintaro";
import { matchesValues } from "../../chats/archive/select-threads";
import type { StoredTicket } from "../../help-desk/help-desk.types";
import { reportQuery, timeRange } from "../report-query";
import { listTickets } from "./ticket-figures";

const api = createApi(quintaroService, authenticateHelpDeskAgent);

/** Declares a ticket report. Its caller needs access to tickets, not to chats; anybody else gets 403. */
export const ticketReport = <Body, Result>(
  name: string,
  declaration: ActionDeclaration<HelpDeskCaller, Body, Result>,
): Endpoint => api.post<string, unknown, Body, Result>(`/v3.7/reports/tickets/${name}`, declaration);

const ids = z.object({ values: strings });

const ticketFilters = z
  .looseObject({
    agents: ids,
    groups: ids,
    priorities: integers,
    status: z.enum(["solved", "closed"]),
    languages: strings,
    detailed_sources: strings,
    tags: z.object({ exists: z.boolean(), values: strings }).partial(),
  })
  .partial()
  .extend(timeRange.shape);

/** The body of a ticket report. Its `to` is the start of the day after the range. */
export const ticketReportQuery = reportQuery
  .extend({ filters: ticketFilters })
  .transform((query) => ({ ...query, hasExclusiveEnd: true }));

export type TicketReportQuery = z.output<typeof ticketReportQuery>;

/** The tickets that match the filters, whatever their dates: each report decides which of a ticket's times counts. */
export function selectTickets(workspace: Workspace, filters: z.output<typeof ticketFilters>): StoredTicket[] {
  const { agents, groups, priorities, languages, detailed_sources: sources, tags } = filters;
  return listTickets(workspace).filter(
    ({ assignment, priority, language, source, tagIDs }) =>
      (!agents || agents.values.includes(assignment.agent?.ID ?? "")) &&
      (!groups || groups.values.includes(assignment.team.ID)) &&
      (!priorities || priorities.includes(priority)) &&
      (!languages || languages.includes(language || "none")) &&
      (!sources || sources.includes(source.detailedSource)) &&
      (!tags || matchesValues(tags, tagIDs)),
  );
}
