export const PRODUCT_NAME = "Ruxo App";

export interface PageTitle {
  /** The page first, then the sections around it, joined by " | ". */
  title: string;
  description: string;
}

/** What a route may say about itself in its `handle`. Placeholders such as `[:view]` take the route's parameters. */
export interface RouteHandle {
  pageTitle?: PageTitle | null;
  skipSectionNavigation?: boolean;
  /** On an AI agent's page: the page has a header of its own. */
  hideAgentHeader?: boolean;
  showSectionCloseButton?: boolean;
}

export const DEFAULT_PAGE_TITLE: PageTitle = {
  title: "AI Customer Service Software",
  description:
    "Ruxo App is the leading AI customer service product combining best of live chat and help desk with AI Agents and automating customer support at scale.",
};

const DISPLAY_VALUES: Record<string, string> = { sms: "SMS" };

type Params = Record<string, string | undefined>;

function fill(text: string, params: Params): string {
  return Object.entries(params).reduce(
    (filled, [name, value]) => (value ? filled.replace(`[:${name}]`, () => DISPLAY_VALUES[value] ?? value) : filled),
    text,
  );
}

export function fillPageTitle({ title, description }: PageTitle, params: Params): PageTitle {
  const filled = fill(title, params);
  return { title: filled.charAt(0).toUpperCase() + filled.slice(1), description: fill(description, params) };
}
