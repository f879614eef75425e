/*
 * Creates the sample's learned sources, a website and a PDF file, which share one finished state
 * and time.
 */
import type { LearnedSource } from "@/services/knowledge/knowledge.types";
import { idFrom } from "../../../core/ids";

/**
 * Months count from 0, so this is 4 May 2026, 9:00 UTC.
 */
const learnedAt = new Date(Date.UTC(2026, 4, 4, 9)).toISOString();
/**
 * The const assertion keeps the status a literal, which a plain string type would lose.
 */
const learned = { status: "COMPLETED", created_at: learnedAt, updated_at: learnedAt, learned_at: learnedAt } as const;

/** What the shop's AI agents have learned. */
export const createLearnedSources = (): LearnedSource[] => [
  {
    ...learned,
    id: idFrom("source shop"),
    name: "birchandbloom.example",
    source_type: "URL",
    url: "https://birchandbloom.example",
    depth: 3,
    page_count: 42,
    agent_skills: [],
  },
  {
    ...learned,
    id: idFrom("source care guide"),
    name: "Care guide.pdf",
    source_type: "FILE",
    file_type: "PDF",
    agent_skills: [],
  },
];
