/*
 * Reads summaries in two shapes, a list of bullets with a title or one plain text, and turns them
 * into bullets, headlines and preview text. For events, `readEventSummary` first takes the summary
 * out of the JSON details, and its callers then check the status, since a failed summary is
 * returned too.
 */
import { parseJsonSafe } from "@/foundation/storage/json";
import { type ConversationSummary, type SystemEvent, SystemEventSubtype } from "@/services/agent-chat/chat.types";
import { cleanSummaryBullet, splitSummaryText } from "./summary-bullets";

export const SummaryStatus = { Ok: "ok", Error: "error" } as const;
export const SummaryVersion = { V0: 0, V1: 1 } as const;

/**
 * Version 1 joins its bullets with line breaks; otherwise `content.text` comes before the
 * top-level `text`. With nothing to read, the result is an empty string.
 */
export const getSummaryText = ({ version, content, text }: ConversationSummary): string =>
  (version === SummaryVersion.V1 ? content?.summary_bullets?.join("\n") : (content?.text ?? text)) ?? "";

export const hasSummaryContent = (summary: ConversationSummary): boolean =>
  summary.status === SummaryStatus.Ok && getSummaryText(summary).trim() !== "";

export interface ParsedSummary {
  title: string | null;
  /** Never empty. */
  bullets: string[];
}

/**
 * Bullets that are blank after cleaning are dropped: [" - Late ", " "] becomes ["Late"]. If none
 * remain the result is null, even when there is a title. Only version 1 can have a title, and an
 * empty one becomes null. The status isn't checked here.
 */
export function parseSummaryContent(summary: ConversationSummary): ParsedSummary | null {
  const { version, content } = summary;
  const bullets =
    version === SummaryVersion.V1
      ? (content?.summary_bullets ?? []).map(cleanSummaryBullet).filter(Boolean)
      : splitSummaryText(getSummaryText(summary));
  return bullets.length > 0 ? { title: (version === SummaryVersion.V1 && content?.title) || null, bullets } : null;
}

/** The summary that a system event carries, whether it succeeded or not. */
export function readEventSummary({ subtype, details }: SystemEvent): ConversationSummary | undefined {
  if (subtype !== SystemEventSubtype.Summary || !details) return undefined;
  return parseJsonSafe<{ summary?: ConversationSummary }>(details)?.summary;
}

/**
 * Prefers the title, then the first bullet, and gives an empty string when there are no bullets.
 */
export function getSummaryHeadline(summary: ConversationSummary): string {
  const parsed = parseSummaryContent(summary);
  return parsed?.title ?? parsed?.bullets[0] ?? "";
}

/** @public */
export function parseSummaryEvent(event: SystemEvent): ParsedSummary | null {
  const summary = readEventSummary(event);
  return summary?.status === SummaryStatus.Ok ? parseSummaryContent(summary) : null;
}

/** A summary event as one text, for previews. */
export function getSummaryEventText(event: SystemEvent, { ignoreListIndicator = true } = {}): string | null {
  const summary = readEventSummary(event);
  if (summary?.status !== SummaryStatus.Ok) return null;
  // Version 1 previews as its headline alone, whereas the plain text below is kept whole: "•
  // Late\n• Refunded" becomes "Late\nRefunded". Empty results turn into null in both cases.
  if (summary.version === SummaryVersion.V1) return getSummaryHeadline(summary) || null;
  const text = getSummaryText(summary);
  return (ignoreListIndicator ? text.replaceAll("• ", "") : text) || null;
}

/** A summary's own title takes the header, and the default header then moves to the footer. */
export function summaryHeaderLabels(header: string | null, defaults: { header: string; footerLabel?: string }) {
  // A header "Refund" with the default "Summary" gives "Refund" on top and "Summary" in the
  // footer, unless the defaults bring their own footer label. Without a header, that label is
  // dropped.
  return header
    ? { header, footerLabel: defaults.footerLabel ?? defaults.header }
    : { header: defaults.header, footerLabel: undefined };
}
