/** The types of sources that agents learn, as opposed to those that teammates write. */
export const KnowledgeSourceType = { Url: "URL", File: "FILE" } as const;
export type LearnedSourceType = (typeof KnowledgeSourceType)[keyof typeof KnowledgeSourceType];

const HUB_SOURCE_TYPES = ["ARTICLE", "QUESTION_ANSWER"] as const;
export type HubSourceType = (typeof HUB_SOURCE_TYPES)[number];

export type KnowledgeSourceType = LearnedSourceType | HubSourceType;

export const isHubSourceType = (type: string): type is HubSourceType =>
  HUB_SOURCE_TYPES.some((hubType) => hubType === type);

/** The processing status of a knowledge source. */
export const KnowledgeSourceStatus = {
  Idle: "IDLE",
  Pending: "PENDING",
  InProgress: "IN_PROGRESS",
  Completed: "COMPLETED",
  Failed: "FAILED",
} as const;
export type KnowledgeSourceStatus = (typeof KnowledgeSourceStatus)[keyof typeof KnowledgeSourceStatus];

const LEARNING_STATUSES: readonly KnowledgeSourceStatus[] = ["IDLE", "PENDING", "IN_PROGRESS"];

export const isSourceLearning = (status: KnowledgeSourceStatus): boolean => LEARNING_STATUSES.includes(status);

/** A website or a file that agents have learned. */
export interface LearnedSource {
  id: string;
  name: string;
  source_type: LearnedSourceType;
  status: KnowledgeSourceStatus;
  created_at: string;
  updated_at: string;
  created_by?: string;
  /** When learning last completed; null until then. */
  learned_at: string | null;
  url?: string;
  /** The extension in capitals. */
  file_type?: string;
  /** Of a website that is being learned. */
  learning_progress?: { scraped_pages: number };
  depth?: number;
  page_count?: number;
  /** The internal agents that use the source. */
  agent_skills: { agent_template_name: string }[];
}

/** An article, or a question with its answer. */
export interface HubSource {
  id: string;
  /** Usually a `HubSourceType`. */
  type: string;
  name: string;
  status: KnowledgeSourceStatus;
  /** When agents last received the text; null until then. */
  synchronized_at: string | null;
  created_at: string;
  updated_at: string;
  created_by?: string;
}

export interface HubArticle {
  id: string;
  type: string;
  /** Markdown. */
  content: string;
}

export interface HubQuestionAnswer extends HubSource {
  /** Markdown. */
  answer: string;
  /** The knowledge gap that it closes. */
  question_id: string | null;
}

/** Any source, as a row of a table. */
export interface KnowledgeSource {
  id: string;
  source_type: KnowledgeSourceType;
  status: KnowledgeSourceStatus;
  name: string;
  created_at: string;
  updated_at: string;
  created_by?: string;
  /** Of websites and files. */
  learned_at?: string | null;
  /** Of articles and questions. */
  synchronized_at?: string | null;
}

export interface NewWebsiteSource {
  url: string;
  /** 3 for the whole website, 1 for the pages below the URL, 0 for that page alone. */
  max_depth: number;
  agent_ids: string[];
  start_learning: true;
  manual_skill_assignment: true;
  /** 0 never learns it again by itself. */
  sync_interval_days: number;
  ignore_robots_txt?: boolean;
  name?: string;
  skip_verify?: boolean;
}

/** What a website or a file consists of. */
export interface SourceStructure {
  document_count: number;
  categories: SourceCategory[];
}

export interface SourceCategory {
  /** Unique within the source. */
  name: string;
  document_count: number;
  documents: { document_id: string; name: string }[];
}

/** A page of a website, or a section of a file. */
export interface SourceDocument {
  name: string;
  /** Markdown from outside: render it sanitized. */
  content: string;
  url?: string;
}

/** What an answer names of a source that it is based on. */
export interface AnswerSource {
  /** "web" is a page that was only read, "webpage" one that has been learned. */
  type: "web" | "webpage" | "file" | "article" | "question_answer";
  url?: string;
  sourceId?: string;
  /** Of a website's page or a file. */
  documentId?: string;
}
