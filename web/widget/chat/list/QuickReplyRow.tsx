/*
 * Decides which message's quick replies are still on offer and draws them as a row of buttons
 * below the messages. The list calls the finder with its current rows and mounts the row only for
 * the event it returns; the row then checks for itself whether the buttons may still be used.
 */
import { useTheme } from "@emotion/react";
import { WidgetQuickReplies } from "../../cards/QuickReplies";
import { Column } from "../../elements/layout";
import { areThreadButtonsActive, isGreetingWithoutThread } from "../../store/conditions";
import type { WidgetEvent } from "../../store/records.types";
import { useWidgetSelector } from "../../store/store-context";
import { isSystemMessage, type ListRow } from "./list-rows";
import { useMessageListActions } from "./use-message-list-actions";

/** Quick replies are on offer only until somebody writes something else. */
export function findActiveQuickReply(rows: ListRow[]): WidgetEvent | undefined {
  // System messages are passed over, so one that follows the offer doesn't withdraw it. An own
  // message does, because it becomes the last row found here.
  const event = rows.findLast((row) => !isSystemMessage(row.event))?.event;
  // An empty reply list counts as no offer, and a streaming message offers its replies only once
  // it is complete.
  return event?.properties.quickReplies?.length && !event.properties.isStreamingPreview ? event : undefined;
}

export function QuickReplyRow({ chatId, event }: { chatId: string; event: WidgetEvent }) {
  const isModern = useTheme().name === "modern";
  const { handleActionButtonClick } = useMessageListActions(chatId);
  // A greeting that has no thread yet stays active; otherwise the event's thread decides.
  const isActive = useWidgetSelector(
    (store) => isGreetingWithoutThread(event) || areThreadButtonsActive(store, chatId, event.thread),
  );
  const replies = event.properties.quickReplies ?? [];
  if (!isActive) return null;
  return (
    <Column role="row">
      <Column role="gridcell">
        <WidgetQuickReplies
          aria-labelledby={event.id}
          replies={replies}
          multiline
          style={{ marginTop: 10, justifyContent: isModern ? undefined : "flex-end" }}
          onSelect={(index, browserEvent) => {
            const button = replies[index];
            if (button) handleActionButtonClick({ button, event: event.id, browserEvent });
          }}
        />
      </Column>
    </Column>
  );
}
