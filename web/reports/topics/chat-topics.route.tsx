/*
 * Registers the chat topics report and places it on a page with the feedback banner and the
 * details panel. The report and the panel are siblings under ChatTopicsProvider, which is how a
 * click in one opens the other. The feedback provider has to stay outside it, since the topics
 * provider calls useChatTopicsFeedback.
 */
import { GroupFilter } from "@/design-system/group-filter/GroupFilter";
import { KeywordFilter } from "@/design-system/keyword-filter/KeywordFilter";
import { TeammateFilter } from "@/design-system/teammate-filter/TeammateFilter";
import { chatTopicsQuery } from "@/services/reports/chat-topics.get";
import { CountryFilter } from "../filters/definitions/CountryFilter";
import { AutomationLevelFilter } from "../filters/definitions/choice-filters";
import { TagFilter } from "../filters/definitions/TagFilter";
import { useChatTopicsFilters } from "../filters/report-filters-hooks";
import { createReportRoute } from "../frame/create-report-route";
import { ReportName } from "../report-names";
import styles from "./ChatTopics.module.css";
import { ChatTopicsProvider } from "./ChatTopicsProvider";
import { ChatTopicsReport } from "./ChatTopicsReport";
import { buildChatTopicsQueries } from "./chat-topics";
import { TopicDetailsPanel } from "./details/TopicDetailsPanel";
import { AddFeedbackButton, ChatTopicsFeedbackBanner } from "./feedback/ChatTopicsFeedbackBanner";
import { ChatTopicsFeedbackProvider } from "./feedback/ChatTopicsFeedbackProvider";

const route = createReportRoute({
  name: ReportName.ChatTopics,
  title: "Chat topics",
  description: "See what your customers are asking about.",
  useFilters: useChatTopicsFilters,
  availableFilters: [AutomationLevelFilter, TeammateFilter, GroupFilter, TagFilter, CountryFilter, KeywordFilter],
  tracksFilters: false,
  actions: <AddFeedbackButton />,
  // Uses the same builder as useChatTopicsQuery, so with equal filters and timezone the component
  // finds the prefetched answer under its own key. Building the request differently here would
  // load the data twice.
  prefetch: ({ filters, timezone }) => chatTopicsQuery.prefetch(buildChatTopicsQueries(filters, timezone)),
  Body: ChatTopicsReport,
});

/**
 * React Router reads these by name. The default export is a component of its own here, because
 * route.Component alone would lack the providers and the panel.
 */
export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;

/**
 * Both providers wrap route.Component, so their hooks run even when the report inside is not
 * shown. That is why the topics query checks the permission itself.
 */
export default function ChatTopicsRoute() {
  return (
    <ChatTopicsFeedbackProvider>
      <ChatTopicsProvider>
        <div className={styles.layout}>
          <div className={styles.layout__main}>
            <ChatTopicsFeedbackBanner />
            <div className={styles.layout__report}>
              <route.Component />
            </div>
          </div>
          <TopicDetailsPanel />
        </div>
      </ChatTopicsProvider>
    </ChatTopicsFeedbackProvider>
  );
}
