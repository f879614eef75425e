import { parseJsonSafe } from "@/foundation/storage/json";
import { type ConversationSummary, type SystemEvent, SystemEventSubtype } from "@/services/agent-chat/chat.types";
import { cleanSummaryBullet, splitSummaryText } from "./summary-bullets";

export interface ParsedSummary {
  title: string | null;
  /** Never empty. */
  bullets: string[];
}

export function parseSummaryContent({ version, content, text }: ConversationSummary): ParsedSummary | null {
  const bullets =
    version === 1
      ? (content?.summary_bullets ?? []).map(cleanSummaryBullet).filter(Boolean)
      : splitSummaryText(content?.text ?? text ?? "");
  return bullets.length > 0 ? { title: (version === 1 && content?.title) || null, bullets } : null;
}

/** The summary that a system event carries, whether it succeeded or not. */
export function readEventSummary({ subtype, details }: SystemEvent): ConversationSummary | undefined {
  if (subtype !== SystemEventSubtype.Summary || !details) return undefined;
  return parseJsonSafe<{ summary?: ConversationSummary }>(details)?.summary;
}

/** A summary's own title takes the header, and the default header then moves to the footer. */
export function summaryHeaderLabels(header: string | null, defaults: { header: string; footerLabel?: string }) {
  return header
    ? { header, footerLabel: defaults.footerLabel ?? defaults.header }
    : { header: defaults.header, footerLabel: undefined };
}
