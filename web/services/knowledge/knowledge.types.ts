/** The processing status of a knowledge source. */
export const KnowledgeSourceStatus = {
  Idle: "IDLE",
  Pending: "PENDING",
  InProgress: "IN_PROGRESS",
  Completed: "COMPLETED",
  Failed: "FAILED",
} as const;
export type KnowledgeSourceStatus = (typeof KnowledgeSourceStatus)[keyof typeof KnowledgeSourceStatus];

/** Source types that teammates write themselves, as opposed to learned websites and files. */
export const HUB_SOURCE_TYPES = ["ARTICLE", "QUESTION_ANSWER"] as const;
export type HubSourceType = (typeof HUB_SOURCE_TYPES)[number];

export const isHubSourceType = (type: string): type is HubSourceType =>
  HUB_SOURCE_TYPES.some((hubType) => hubType === type);

/** A website or a file that agents have learned. */
export interface LearnedSource {
  id: string;
  name: string;
  source_type: "URL" | "FILE";
  status: KnowledgeSourceStatus;
  created_at: string;
  updated_at: string;
  created_by?: string;
  /** When learning last completed; null until then. */
  learned_at: string | null;
  url?: string;
  /** The extension in capitals. */
  file_type?: string;
  depth?: number;
  page_count?: number;
}

/** An article, or a question with its answer. */
export interface HubSource {
  id: string;
  type: string;
  status: KnowledgeSourceStatus;
  synchronized_at: string | null;
}

export interface NewWebsiteSource {
  url: string;
  /** 3 for the whole website, 1 for the pages below the URL, 0 for that page alone. */
  max_depth: number;
  agent_ids: string[];
  start_learning: true;
  manual_skill_assignment: true;
  sync_interval_days: number;
  ignore_robots_txt?: boolean;
  name?: string;
  skip_verify?: boolean;
}
