/*
 * Turns a skill event into what the feed shows: the title, icon, link path and failure reason.
 * `STATUSES` decides which subtypes count as skill runs, while names, ids and reasons are read
 * from the JSON details through one helper. The title exists as a plain string and as a node with
 * a rendered name, and the node falls back to the string when there is no name.
 */
import type { ReactNode } from "react";
import { Text } from "@/design-system/text/Text";
import { parseJsonSafe } from "@/foundation/storage/json";
import type { IconComponent } from "@/icons/icon-component";
import { AiAgent } from "@/icons/lib/AiAgent";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { SystemEventSubtype as Subtype, type SystemEvent } from "@/services/agent-chat/chat.types";

interface CustomSkillStatus {
  word: string;
  kind: "default" | "error";
  iconSource: IconComponent;
}

const STATUSES: Partial<Record<string, CustomSkillStatus>> = {
  [Subtype.CustomSkillStarted]: { word: "started", kind: "default", iconSource: AiAgent },
  [Subtype.CustomSkillCompleted]: { word: "completed", kind: "default", iconSource: AiAgent },
  [Subtype.CustomSkillAwaitingFeedback]: {
    word: "needs info from customer",
    kind: "default",
    iconSource: AiAgent,
  },
  [Subtype.CustomSkillFailed]: { word: "failed", kind: "error", iconSource: AlertCircle },
};

/** From this version on the details name a skill that can be opened. */
const LINKED_VERSION = 3;

/**
 * Broken JSON, a missing field, a value that isn't a string and a blank string all give null, so
 * callers need a single check. Other values are trimmed: " Refunds " becomes "Refunds".
 */
function readDetail({ details }: SystemEvent, name: "skillName" | "skillId" | "reason"): string | null {
  const value = parseJsonSafe<Record<string, unknown>>(details)?.[name];
  return (typeof value === "string" && value.trim()) || null;
}

/** What an AI agent's skill is doing, in plain words; empty for any other event. */
export function getCustomSkillStatusText(event: SystemEvent): string {
  const status = STATUSES[event.subtype];
  if (!status) return "";
  const name = readDetail(event, "skillName");
  return `${name ? `Skill ${name}` : "Custom skill"} - ${status.word}`;
}

interface TitleOptions {
  /** Renders the skill's name, for example as a link. */
  renderSkillName?: (name: string) => ReactNode;
}

const renderName = (name: string) => (
  <Text size="xs" semiBold>
    {name}
  </Text>
);

/** The feed line for a skill run; null for any other event. */
export function getCustomSkillEventProps(event: SystemEvent, { renderSkillName = renderName }: TitleOptions = {}) {
  const status = STATUSES[event.subtype];
  if (!status) return null;
  const name = readDetail(event, "skillName");
  // The wording matches `getCustomSkillStatusText`, so a change to one belongs in the other as
  // well.
  const title = name ? (
    <>
      Skill {renderSkillName(name)} - {status.word}
    </>
  ) : (
    getCustomSkillStatusText(event)
  );
  return { kind: status.kind, iconSource: status.iconSource, actions: [], title };
}

/**
 * An event without a version counts as 0 and gets no path. The id is encoded to stay a single path
 * segment.
 */
export function getCustomSkillPlaybookPath(event: SystemEvent): string | null {
  const skillId = readDetail(event, "skillId");
  return skillId && (event.version ?? 0) >= LINKED_VERSION ? `/playbook/${encodeURIComponent(skillId)}` : null;
}

/**
 * Null means that the skill hasn't failed. A failure without a readable reason still gets a
 * general sentence, so callers can use the result as a test for failure.
 */
export function getCustomSkillFailureReason(event: SystemEvent): string | null {
  if (event.subtype !== Subtype.CustomSkillFailed) return null;
  return readDetail(event, "reason") ?? "The requested action could not be completed due to a technical issue.";
}
