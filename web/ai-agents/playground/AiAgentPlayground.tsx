/*
 * Lays out the playground as three panes, scenarios, test chat and answer details, inside the
 * provider of the chat widget. A message sent in the chat is tracked and passed to
 * `usePlaygroundAnswers`, whose pending and finished answers fill the details pane. The layout
 * hook tells how much room there is, and in a narrow window `mobileView` picks between chat and
 * scenarios. The backup prompt lies over all of it when it is due.
 */
import { useCallback, useContext, useEffect, useState } from "react";
import { useLocation, useParams } from "react-router";
import { AppFrameContext } from "@/design-system/app-frame/app-frame-context";
import { classNames } from "@/design-system/class-names";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import { track } from "@/services/analytics/analytics.instance";
import { invalidateQuestionsLists } from "@/services/knowledge/questions/questions.list";
import { AiAgentChatWidgetProvider } from "../test-chat/AiAgentChatWidgetProvider";
import styles from "./AiAgentPlayground.module.css";
import { PlaygroundDetailsPanel } from "./answer-details/PlaygroundDetailsPanel";
import { BackupPrompt } from "./backup/BackupPrompt";
import { BackupReminder } from "./backup/BackupReminder";
import { useBackupPrompt } from "./backup/use-backup-prompt";
import { PlaygroundChat } from "./PlaygroundChat";
import { PlaygroundScenarios } from "./scenarios/PlaygroundScenarios";
import { PLAYGROUND_CONTEXT, usePlaygroundAnswers } from "./use-playground-answers";
import { usePlaygroundLayout } from "./use-playground-layout";

/** What a link to the playground may ask for, in its navigation state. */
export interface PlaygroundEntry {
  /**
   * Opens the details pane from the start and, in a narrow window, picks the chat rather than the
   * scenarios.
   */
  showAnswerDetails?: boolean;
  /**
   * Read in this component only to choose the first pane: a text that isn't blank selects the
   * chat.
   */
  initialQuestion?: string;
  /**
   * The tab that the scenarios start on; left out, the choice is up to `PlaygroundScenarios`.
   */
  selectedScenarioTab?: "suggested" | "gaps";
}

/** Where an administrator tests an AI agent, and sees why it answered so. */
export function AiAgentPlayground() {
  const { agentId = "" } = useParams();
  // The key remounts everything when the route changes to another agent. Without it the answers,
  // the chosen pane and the entry options of the previous agent would carry over.
  return <Playground key={agentId} agentId={agentId} />;
}

function Playground({ agentId }: { agentId: string }) {
  const { data: agent } = aiAgentQuery.useSuspenseQuery(agentId);
  const { state } = useLocation();
  // State without a setter keeps the options of the first render, so a later change of the
  // navigation state doesn't alter them. The router gives null when a link carries no state, hence
  // the fallback.
  const [{ showAnswerDetails = false, initialQuestion = "", selectedScenarioTab }] = useState<PlaygroundEntry>(
    state ?? {},
  );
  const frame = useContext(AppFrameContext);
  const layout = usePlaygroundLayout(agentId, showAnswerDetails);
  const { layoutRef, isNarrow, isDetailsPanelExpanded, setIsDetailsPanelExpanded } = layout;
  // The three handlers are taken out for the widget's callbacks; the rest, with the list and the
  // expanded id, stays in `answers` for the details pane.
  const { handleMessageSend, handleAgentResponseStart, handleAgentResponse, ...answers } = usePlaygroundAnswers({
    agentId,
  });
  const backup = useBackupPrompt(agent);
  // Evaluated on mount only. A plain visit starts on the scenarios; a prompt, a reminder,
  // requested details or a question such as "Where is my order?" starts on the chat, while "  " is
  // trimmed away and doesn't count.
  const [mobileView, setMobileView] = useState<"chat" | "scenarios">(
    backup.showPrompt || backup.showReminder || showAnswerDetails || initialQuestion.trim() ? "chat" : "scenarios",
  );
  const showChat = () => setMobileView("chat");
  // Looks the field up at the moment of the call, so it finds the one then on the page. It yields
  // null when there is no enabled text area, and the caller has to cope with that.
  const getComposer = useCallback(
    () => layoutRef.current?.querySelector<HTMLElement>("textarea:not(:disabled)") ?? null,
    [layoutRef],
  );

  // Runs on mount, and because of the key above that includes each switch to another agent.
  useEffect(() => {
    track().aiAgentPlaygroundOpened();
  }, []);

  return (
    <AiAgentChatWidgetProvider
      agentId={agentId}
      conversationContext={PLAYGROUND_CONTEXT}
      agentName={agent.name}
      agentAvatar={getAiAgentAvatarUrl(agent.avatar)}
      appSection="ai-agents-settings"
      onMessageSend={(text, source = "custom") => {
        // A message that arrives without a source is tracked as "custom".
        track().aiAgentPlaygroundMessageSent({ message_source: source });
        handleMessageSend(text);
        // A wide window has room to show the details beside the chat. In a narrow one an expanded
        // details pane makes the chat inert, so sending must not open it.
        if (!isNarrow) setIsDetailsPanelExpanded(true);
      }}
      onAgentResponseStart={handleAgentResponseStart}
      onAgentResponse={(response) => {
        // Recorded first, so the details don't wait for the refresh of the question lists, which
        // runs on its own.
        handleAgentResponse(response);
        // A question that the agent can't answer becomes a knowledge gap.
        void invalidateQuestionsLists(agentId);
      }}
    >
      <div
        ref={layoutRef}
        className={classNames(
          styles.playground,
          (isNarrow || layout.isDetailsPanelOverlay) && styles["playground--overlay"],
        )}
      >
        <PlaygroundScenarios
          ref={layout.scenariosRef}
          agentId={agentId}
          initialSelectedTab={selectedScenarioTab}
          isDetailsPanelExpanded={isDetailsPanelExpanded}
          isVisibleOnMobile={mobileView === "scenarios"}
          onShowChat={showChat}
          viewSize={layout.scenariosViewSize}
        />
        <PlaygroundChat
          isDetailsPanelExpanded={isDetailsPanelExpanded}
          isVisibleOnMobile={mobileView === "chat"}
          onShowDetails={() => setIsDetailsPanelExpanded(true)}
          onShowScenarios={() => setMobileView("scenarios")}
          notice={<BackupReminder agentId={agentId} />}
        />
        <PlaygroundDetailsPanel
          ref={layout.detailsRef}
          agentId={agentId}
          answers={answers.answers}
          pendingAnswer={answers.pendingAnswer}
          expandedAnswerId={answers.expandedAnswerId}
          onExpandedAnswerIdChange={answers.setExpandedAnswerId}
          isExpanded={isDetailsPanelExpanded}
          isOverlay={layout.isDetailsPanelOverlay}
          onExpandedChange={setIsDetailsPanelExpanded}
        />
      </div>
      {backup.showPrompt && (
        <BackupPrompt
          agent={agent}
          getComposer={getComposer}
          closePrompt={backup.closePrompt}
          completePrompt={backup.completePrompt}
          onClose={() => {
            // Applies only where the frame exists and its side navigation floats. The chat is then
            // selected, since a narrow window may still be on the scenarios.
            if (frame?.isFloatingSideNavigationEnabled) frame.setUnpinnedNavigationVisibility(false);
            showChat();
          }}
        />
      )}
    </AiAgentChatWidgetProvider>
  );
}
