/*
 * Builds the knowledge that the sample workspace starts with: learned websites and files, and
 * articles and an answer written by hand. The shop and the care guide go through the same readers
 * as real learning, so their documents have the form that learning again would give them. Ids are
 * made once at the top and shared by the sources and the agents' lists, which keeps the two in
 * step.
 */
import { idFrom } from "../../../core/ids";
import { SHOP } from "../../customers/sample/customers";
import { Agent } from "../../team/sample";
import type { StoredHubSource, StoredLearnedSource } from "../knowledge.state";
import { readFile } from "../read-file";
import { readWebsite } from "../read-website";
import careGuide from "./care-guide.md?raw";

const SHOP_SOURCE = idFrom("source shop");
const CARE_GUIDE = idFrom("source care guide");
const WHOLESALE_GUIDE = idFrom("source wholesale guide");
const OLD_BLOG = idFrom("source old blog");
const GIFT_CARDS = idFrom("source gift cards");
const TEAM_VISITS = idFrom("source greenhouse visits");
const OPENING_HOURS = idFrom("source opening hours");

/**
 * Months count from 0 in Date.UTC, so 4 is May: toDate(6) is 2026-05-06T09:00:00.000Z.
 */
const toDate = (day: number) => new Date(Date.UTC(2026, 4, day, 9)).toISOString();

/** Each status of a source that isn't being learned. */
export function createLearnedSources(): StoredLearnedSource[] {
  // Describes a source learned without trouble. The spread comes last, so that failed sources can
  // override the status and the date.
  const create = (
    day: number,
    source: Pick<StoredLearnedSource, "id" | "name" | "source_type"> & Partial<StoredLearnedSource>,
  ): StoredLearnedSource => ({
    status: "COMPLETED",
    created_at: toDate(day),
    updated_at: toDate(day),
    created_by: idFrom(`account ${Agent.Nora}`),
    learned_at: toDate(day),
    documents: [],
    removedDocumentIds: [],
    ...source,
  });
  // Made without documents at first, because the reader needs its id, url and depth. A depth above
  // 1 takes pages at any level, though not those that robots.txt excludes, as ignoresRobots isn't
  // set.
  const shop = create(4, {
    id: SHOP_SOURCE,
    name: "Birch & Bloom: plants that arrive happy",
    source_type: "URL",
    url: SHOP,
    depth: 3,
  });
  const guide = create(4, {
    id: CARE_GUIDE,
    name: "Care guide.pdf",
    source_type: "FILE",
    file_type: "PDF",
    text: careGuide,
  });
  const pages = readWebsite(shop);
  // The two failed sources differ in learned_at. The wholesale guide was never learned, so
  // cancelling leaves it FAILED; the old blog has a date and a document from before, so cancelling
  // brings it back to COMPLETED.
  return [
    { ...shop, documents: pages, page_count: pages.length },
    { ...guide, documents: readFile(guide) },
    create(6, {
      id: WHOLESALE_GUIDE,
      name: "Wholesale prices.pptx",
      source_type: "FILE",
      file_type: "PPTX",
      // Another attempt helps.
      text: "## Wholesale prices\n\nFrom 25 plants on, companies get 15% off.",
      status: "FAILED",
      learned_at: null,
    }),
    create(8, {
      id: OLD_BLOG,
      name: "The plant diary",
      source_type: "URL",
      url: "https://birchandbloom-blog.example/",
      depth: 1,
      status: "FAILED",
      learned_at: toDate(8),
      documents: [
        {
          id: idFrom("document old blog"),
          category: "Blog",
          name: "Pets and plants",
          url: "https://birchandbloom-blog.example/pets",
          content:
            "# Pets and plants\n\n## Are succulents poisonous for dogs?\n\nMost aren't, but keep dogs off aloe and jade plants.",
        },
      ],
      page_count: 1,
    }),
  ];
}

export function createHubSources(): StoredHubSource[] {
  // synchronized_at is set by default because passages are read just from hub sources that have
  // it; with null, agents would find nothing in them.
  const create = (
    day: number,
    source: Pick<StoredHubSource, "id" | "type" | "name" | "content"> & Partial<StoredHubSource>,
  ): StoredHubSource => ({
    status: "COMPLETED",
    synchronized_at: toDate(day),
    created_at: toDate(day),
    updated_at: toDate(day),
    created_by: idFrom(`account ${Agent.Nora}`),
    questionId: null,
    ...source,
  });
  // They cover the ways in which text gets its heading. The gift card article yields two passages
  // under its own headings, the visits article has none and falls back to its name, and the answer
  // stays one passage headed by its question.
  return [
    create(10, {
      id: GIFT_CARDS,
      type: "ARTICLE",
      name: "Gift cards",
      content:
        "## How do gift cards work?\n\nGift cards come by e-mail, from $10 to $500, and are valid for three years.\n\n## Can I use a gift card for several orders?\n\nYes. What is left stays on the card for the next order.",
    }),
    create(12, {
      id: TEAM_VISITS,
      type: "ARTICLE",
      name: "Greenhouse visits",
      content:
        "Groups of up to twelve people may visit our greenhouses on **Fridays**.\n\nBook a tour at least a week ahead:\n\n- by e-mail\n- or here in the chat",
    }),
    create(14, {
      id: OPENING_HOURS,
      type: "QUESTION_ANSWER",
      name: "What are your opening hours?",
      content: "Our online shop never closes. Teammates answer here from 8 to 17 on weekdays.",
      questionId: idFrom("gap opening hours"),
    }),
  ];
}

/** What the AI agent of the shop has, and what the product's own agents have. */
export const FERNS_SOURCES = [
  SHOP_SOURCE,
  CARE_GUIDE,
  WHOLESALE_GUIDE,
  OLD_BLOG,
  GIFT_CARDS,
  TEAM_VISITS,
  OPENING_HOURS,
];
/**
 * Learned and hub sources can share a list, since listPassages looks up the ids in both.
 */
export const MOSS_SOURCES = [SHOP_SOURCE, GIFT_CARDS];
export const INTERNAL_SOURCES = [SHOP_SOURCE, CARE_GUIDE, GIFT_CARDS];
