import type { AreaState } from "../../core/workspace";
import { addHistory } from "./add-history";
import type { ChatTopic, SiteVisit, StatusPeriod } from "./history.types";

/** What only reports read. Chats, tickets, customers, orders and campaign displays go to their own areas. */
interface HistoryData {
  siteVisits: SiteVisit[];
  statusPeriods: StatusPeriod[];
  chatTopics: ChatTopic[];
}

declare module "../../core/workspace" {
  interface Workspace extends HistoryData {}
}

export const state: AreaState<HistoryData> = {
  createSample: () => ({ siteVisits: [], statusPeriods: [], chatTopics: [] }),
  populate(workspace) {
    if (workspace.options.history && !workspace.options.isNew) addHistory(workspace, Date.now());
  },
};
