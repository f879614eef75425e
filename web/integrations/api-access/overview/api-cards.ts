/*
 * Holds the API and SDK cards of the developer page as data and turns a card's path into its
 * documentation address.
 */
import { developerDocsUrl } from "@/foundation/links/developer-docs-url";

export interface DeveloperCard {
  /**
   * Serves as the React key and as the name sent to analytics, so renaming one splits its figures.
   */
  id: string;
  label: string;
  /**
   * The SDK cards have none, and the card then leaves out that text.
   */
  description?: string;
  /** In the developer documentation. */
  path: string;
}

/**
 * The order here is the order on the page, and it also decides the position that is tracked.
 */
export const API_CARDS: readonly DeveloperCard[] = [
  {
    id: "chats_api",
    label: "Chats API",
    description: "Read, start and answer chats, and search the archive.",
    path: "docs/apis/chats",
  },
  {
    id: "tickets_api",
    label: "Tickets API",
    description: "Create tickets and keep them in step with your other tools.",
    path: "docs/apis/tickets",
  },
  {
    id: "configuration_api",
    label: "Configuration API",
    description: "Manage teammates, teams, tags, webhooks and more.",
    path: "docs/apis/configuration",
  },
  {
    id: "reports_api",
    label: "Reports API",
    description: "Bring your figures into spreadsheets and dashboards.",
    path: "docs/apis/reports",
  },
];

export const SDK_CARDS: readonly DeveloperCard[] = [
  { id: "javascript_sdk", label: "JavaScript", path: "docs/sdks/javascript" },
  { id: "python_sdk", label: "Python", path: "docs/sdks/python" },
  { id: "ios_sdk", label: "iOS", path: "docs/sdks/ios" },
  { id: "android_sdk", label: "Android", path: "docs/sdks/android" },
];

/**
 * Asks for the path alone, so anything with a path will do, guides included.
 */
export const getCardUrl = ({ path }: Pick<DeveloperCard, "path">): string => developerDocsUrl(path);
