/*
 * Holds the customer stories, with each link built by the help article helper when the list is
 * requested.
 */
import { helpArticleUrl } from "@/foundation/links/help-article-url";

export interface CustomerStory {
  company: string;
  period: string;
  /**
   * Display text with its unit, such as "21%"; the card doesn't format it.
   */
  value: string;
  /**
   * Continues the value in the card's label, hence the lower-case start.
   */
  caption: string;
  url: string;
}

export const getCustomerStories = (): CustomerStory[] => [
  {
    company: "Lumen & Oak",
    period: "3 months",
    value: "$48,000",
    caption: "in sales that began with a chat with AI Agent",
    url: helpArticleUrl("customer-story-lumen-and-oak"),
  },
  {
    company: "Northfold Outdoor",
    period: "6 months",
    value: "21%",
    caption: "of online sales helped along by AI Agent",
    url: helpArticleUrl("customer-story-northfold-outdoor"),
  },
];
