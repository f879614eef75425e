/*
 * Shows the scenes in a wrapping grid with columns of at least 280 pixels, and one as the picture
 * of an empty state. They pass no label, so assistive technology skips them and the text carries
 * the message.
 */
import { EmptyState } from "../empty-state/EmptyState";
import { ChatIllustration } from "./ChatIllustration";
import { ReportIllustration } from "./ReportIllustration";
import { TicketsIllustration } from "./TicketsIllustration";

export function ThreeScenes() {
  return (
    <div
      style={{ display: "grid", gap: "var(--spacing-4)", gridTemplateColumns: "repeat(auto-fit, minmax(280px, 1fr))" }}
    >
      <ChatIllustration />
      <TicketsIllustration />
      <ReportIllustration />
    </div>
  );
}

export function InAnEmptyState() {
  return (
    <EmptyState
      illustration={<ReportIllustration />}
      title="No chats in this period"
      description="Your figures will show up here once customers start chatting."
    />
  );
}
