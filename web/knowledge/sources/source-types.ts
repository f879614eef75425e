/*
 * Holds the texts and icon for each type of source and sorts sources into tabs. A source's type
 * leads to its tab through `KNOWLEDGE_SOURCE_TYPES`, and that tab is both the key to the texts and
 * what the filter compares. The "all" tab has no texts and skips the filter, handing back the very
 * array it was given, so callers must not change the result in place.
 */
import type { IconComponent } from "@/icons/icon-component";
import { FiletypeTxt } from "@/icons/lib/FiletypeTxt";
import { Messages } from "@/icons/lib/Messages";
import { TextFields } from "@/icons/lib/TextFields";
import { World } from "@/icons/lib/World";
import type { KnowledgeSource, KnowledgeSourceType } from "@/services/knowledge/knowledge.types";
import { KNOWLEDGE_SOURCE_TYPES, KnowledgeSourceTab } from "@/services/knowledge/knowledge-hub";

export type SourceTypeTab = Exclude<KnowledgeSourceTab, "all">;

interface SourceTypeTexts {
  tabLabel: string;
  /** Of the button that adds one. */
  addLabel: string;
  /** In the middle of a sentence. */
  noun: string;
  icon: IconComponent;
}

/**
 * The `Record` type demands an entry for each tab but "all", so a new tab does not compile until
 * its texts are here.
 */
export const SOURCE_TYPE_TEXTS: Readonly<Record<SourceTypeTab, SourceTypeTexts>> = {
  websites: { tabLabel: "Websites", addLabel: "Add website", noun: "website", icon: World },
  files: { tabLabel: "Files", addLabel: "Add file", noun: "file", icon: FiletypeTxt },
  articles: { tabLabel: "Articles", addLabel: "New article", noun: "article", icon: TextFields },
  faq: { tabLabel: "FAQ", addLabel: "New FAQ", noun: "FAQ", icon: Messages },
};

const getSourceTab = (type: KnowledgeSourceType): SourceTypeTab => KNOWLEDGE_SOURCE_TYPES[type].tab;

/** The sources that a tab shows. */
export const filterSources = (sources: KnowledgeSource[], tab: KnowledgeSourceTab): KnowledgeSource[] =>
  tab === KnowledgeSourceTab.ALL ? sources : sources.filter(({ source_type }) => getSourceTab(source_type) === tab);
