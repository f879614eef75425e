import type { KnowledgeSourceStatus, KnowledgeSourceType } from "./knowledge.types";

/** The tabs of a list of sources: values of the `source` search parameter, and path segments of a source. */
export const KnowledgeSourceTab = {
  ALL: "all",
  WEBSITES: "websites",
  FILES: "files",
  ARTICLES: "articles",
  QUESTION_ANSWERS: "faq",
} as const;
export type KnowledgeSourceTab = (typeof KnowledgeSourceTab)[keyof typeof KnowledgeSourceTab];

/** The name of a type in analytics events and in the dialog that deletes a source. */
export type KnowledgeSourceKind = "website" | "file" | "article" | "question_answer";

interface TypeTexts {
  tab: Exclude<KnowledgeSourceTab, "all">;
  kind: KnowledgeSourceKind;
}

export const KNOWLEDGE_SOURCE_TYPES: Readonly<Record<KnowledgeSourceType, TypeTexts>> = {
  URL: { tab: "websites", kind: "website" },
  FILE: { tab: "files", kind: "file" },
  ARTICLE: { tab: "articles", kind: "article" },
  QUESTION_ANSWER: { tab: "faq", kind: "question_answer" },
};

/** How a failed source is shown: one that was learned before can still be used. */
export const KnowledgeSourceState = { FailedToCreate: "failed-to-create", FailedToUpdate: "failed-to-update" } as const;
export type KnowledgeSourceState = (typeof KnowledgeSourceState)[keyof typeof KnowledgeSourceState];

export function getKnowledgeSourceState(
  status: KnowledgeSourceStatus,
  learnedDate: string | null | undefined,
): KnowledgeSourceState | undefined {
  if (status !== "FAILED") return undefined;
  return learnedDate ? KnowledgeSourceState.FailedToUpdate : KnowledgeSourceState.FailedToCreate;
}

/** How much of a website agents learn. */
export const ScanMode = {
  "Full website": { label: "Scan a full website", maxDepth: 3, scope: "all" },
  "Nested pages": { label: "Scan only nested pages", maxDepth: 1, scope: "nested" },
  "Single page": { label: "Scan a single page", maxDepth: 0, scope: "single" },
} as const;
export type ScanMode = keyof typeof ScanMode;

/** The files that agents can learn: media types with their extensions. */
export const KNOWLEDGE_FILE_TYPES = {
  "application/pdf": [".pdf"],
  "application/msword": [".doc"],
  "application/vnd.openxmlformats-officedocument.wordprocessingml.document": [".docx"],
  "application/vnd.ms-powerpoint": [".ppt"],
  "application/vnd.openxmlformats-officedocument.presentationml.presentation": [".pptx"],
  "text/plain": [".txt"],
  "text/csv": [".csv"],
  "text/tab-separated-values": [".tsv"],
  "text/markdown": [".md"],
};
export const MAX_KNOWLEDGE_FILE_SIZE = 50 * 1024 * 1024;

export const ARTICLE_LENGTH = { max: 400_000, warning: 380_000 } as const;

export const ArticleText = {
  SAVING: "Saving article...",
  CONTENT_OVER_LIMIT: `Article content exceeds ${ARTICLE_LENGTH.max} characters`,
  MISSING_TITLE_OR_CONTENT: "Add title and content of the article to continue",
  MISSING_CONTENT: "Add content of the article to continue",
} as const;

export const MAX_WEBSITE_URL_LENGTH = 2048;

export const WebsiteText = {
  INVALID_URL: "Invalid URL",
  URL_TOO_LONG: "Enter a URL with max. 2,048 characters",
  ALREADY_ADDED: "This website is already added",
  getDomainKnown: (domain: string) => `Your AI Agent already has knowledge from the entire ${domain} domain.`,
} as const;
