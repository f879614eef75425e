/*
 * Lays the skill builder over the page, with the chat and the preview as two panes and a control
 * that switches between them. The conversation lives in a shared store, which is reset when the
 * page mounts and from which the page reads whether there is a draft and whether it can be
 * activated. Closing navigates to the origin without the exit mark that the saving hooks set, so
 * this way out can still be questioned.
 */
import { useLayoutEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { useLocation, useNavigate } from "react-router";
import { FloatingRefProvider } from "@/design-system/floating/FloatingRef";
import { useFocusTrap } from "@/design-system/focus/use-focus-trap";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { getBuilderAgentId } from "@/foundation/paths/skill-builder-entry";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { BuilderHeader } from "./BuilderHeader";
import { ChatPane } from "./chat/ChatPane";
import { SkillBuilderActionsProvider } from "./conversation/SkillBuilderActionsProvider";
import { canActivateSkill, hasSkillDraft, useSkillBuilderStore } from "./conversation/skill-builder-store";
import { useSkillOrigin } from "./entry/use-skill-origin";
import { PreviewPane } from "./preview/PreviewPane";
import { BuilderModal } from "./saving/BuilderModal";
import styles from "./skill-builder.module.css";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "New skill | Playbook", description: "Describe a skill in your own words, and have it built." },
};

/** Each visit starts a conversation of its own. */
function useNewConversation(): void {
  const { state } = useLocation();
  const agentId = getBuilderAgentId(state);
  // In a layout effect, before the chat sends the prompt that the page was opened with.
  // biome-ignore lint/correctness/useExhaustiveDependencies: on mount only.
  useLayoutEffect(() => {
    // The reset comes first, as it could otherwise undo the agent's mode. Without an agent id the
    // mode stays as the reset leaves it.
    const { reset, setMode } = useSkillBuilderStore.getState();
    reset();
    if (agentId) setMode({ kind: SkillModeKind.AiAgent, agentId });
  }, []);
}

export default function SkillBuilderPage() {
  // The first render still sees what an earlier visit left in the store. The layout effect clears
  // it before the browser paints.
  useNewConversation();
  const navigate = useNavigate();
  const origin = useSkillOrigin();
  // Until there is a draft, the preview can't be chosen, is inert and takes no share of the split.
  const hasDraft = useSkillBuilderStore(hasSkillDraft);
  const [pane, setPane] = useState("chat");
  const { containerRef } = useFocusTrap<HTMLElement>();
  // Points to the last element inside the section, so floating content that is put there stays
  // within the focus trap's container.
  const floatingRef = useRef<HTMLDivElement>(null);

  // In the body the page is outside the app's own elements, while React context still reaches it.
  // Both panes stay mounted and are only marked as hidden, so switching between them keeps their
  // local state.
  return createPortal(
    <section ref={containerRef} aria-label="Skill builder" className={styles.page}>
      <FloatingRefProvider floatingRef={floatingRef}>
        <BuilderHeader canActivate={useSkillBuilderStore(canActivateSkill)} onClose={() => void navigate(origin)} />
        <div className={styles.toggle}>
          <SegmentedControl
            fullWidth
            aria-label="View"
            currentId={pane}
            buttons={[
              { id: "chat", label: "Chat" },
              { id: "preview", label: "Preview", disabled: !hasDraft },
            ]}
            onButtonClick={setPane}
          />
        </div>
        <div className={styles.body} data-split={hasDraft}>
          <div className={styles.chat} data-hidden={pane !== "chat"}>
            <SkillBuilderActionsProvider>
              <ChatPane />
            </SkillBuilderActionsProvider>
          </div>
          <div className={styles.preview} data-hidden={pane !== "preview"} inert={!hasDraft}>
            <PreviewPane />
          </div>
        </div>
        <BuilderModal />
        <div ref={floatingRef} />
      </FloatingRefProvider>
    </section>,
    document.body,
  );
}
