/*
 * Puts two things above the composer: a pill that counts unseen messages and a drawer with the
 * pending uploads. The store says how many of each there are, and the scroll sources say whether
 * the reader is away from the bottom. The pill appears after a delay, goes at once, and is
 * announced to screen readers while it shows.
 */
import styled from "@emotion/styled";
import { useEffect, useState } from "react";
import { useSubscription } from "../../elements/behavior/observable";
import { useChatScrollContext } from "../../elements/chat-scroll-context";
import { VisuallyHidden } from "../../elements/layout";
import { Fade } from "../../elements/Presence";
import { isFileUploadAllowed, isReconnecting } from "../../store/conditions";
import { getUploads } from "../../store/drafts";
import { useLocalize, useWidgetSelector } from "../../store/store-context";
import { UploadDrawer } from "../uploads/UploadDrawer";
import type { ListScroller } from "./list-scroller";
import { UnseenMessagesPill } from "./UnseenMessagesPill";

/** The list may be on its way to the bottom, and the pill would only flash. */
const SHOW_PILL_DELAY_MS = 300;

/**
 * Taken out of the flow, so it floats 12 pixels above the composer area and moves nothing when it
 * comes or goes.
 */
const PillSlot = styled(Fade)({ position: "absolute", bottom: "calc(100% + 12px)", left: "50%", translate: "-50%" });

export function ComposerTopArea({ chatId, scroller }: { chatId: string; scroller: ListScroller }) {
  const localize = useLocalize();
  const { unseenCount, showsDrawer, uploadEnabled } = useWidgetSelector((store) => ({
    unseenCount: store.getUnseenCount(chatId),
    showsDrawer: isFileUploadAllowed(store) && getUploads(store, chatId).length > 0,
    uploadEnabled: !isReconnecting(store),
  }));
  const isOnBottom = useSubscription(useChatScrollContext().isOnBottomSource);
  const isScrollable = useSubscription(scroller.isScrollableSource);
  // A list too short to scroll has nothing to jump to, so unseen messages alone don't call for the
  // pill.
  const wantsPill = unseenCount > 0 && !isOnBottom && isScrollable;

  const [showsPill, setShowsPill] = useState(false);
  // Depends on the combined condition and not on the count, so more messages arriving within the
  // 300 ms don't restart the wait.
  useEffect(() => {
    if (!wantsPill) return;
    const timer = setTimeout(() => setShowsPill(true), SHOW_PILL_DELAY_MS);
    // Runs when the condition ends or the component unmounts. If the list reaches the bottom after
    // 200 ms, the timer is cleared and the pill never shows.
    return () => {
      clearTimeout(timer);
      setShowsPill(false);
    };
  }, [wantsPill]);

  return (
    <>
      <VisuallyHidden aria-live="assertive">
        {showsPill && localize(unseenCount > 1 ? "new_messages" : "new_message")}
      </VisuallyHidden>
      <PillSlot in={showsPill}>
        {unseenCount > 0 && <UnseenMessagesPill unseenCount={unseenCount} onClick={scroller.scrollToBottom} />}
      </PillSlot>
      <Fade in={showsDrawer}>
        <UploadDrawer chatId={chatId} uploadEnabled={uploadEnabled} scrollToBottom={scroller.scrollToBottom} />
      </Fade>
    </>
  );
}
