/*
 * Sorts agents by creation time and picks the oldest of those that are cached.
 */
import type { AiAgent } from "../ai-agents.types";
import { aiAgentQuery } from "./agents.get";

/**
 * Returns the creation time in milliseconds, so a smaller value means an older agent.
 */
function getAge({ created_at }: Pick<AiAgent, "created_at">): number {
  const time = Date.parse(created_at);
  return Number.isNaN(time) ? Number.MAX_SAFE_INTEGER : time;
}

/** Oldest first; agents without a valid date come last. */
export const sortAiAgentsByAge = <Agent extends Pick<AiAgent, "id" | "created_at">>(agents: readonly Agent[]) =>
  agents.toSorted((a, b) => getAge(a) - getAge(b) || a.id.localeCompare(b.id));

/**
 * Uncached ids are ignored; if none is cached the first id is taken, and an empty list gives null.
 */
export function getOldestAiAgentId(ids: readonly string[]): string | null {
  return sortAiAgentsByAge(ids.flatMap((id) => aiAgentQuery.read(id) ?? []))[0]?.id ?? ids[0] ?? null;
}
