/*
 * Shows a warning with a button that leads to the Teams settings. It is the tooltip of the profile
 * tab in the agent navigation, so the button keeps its events from the elements around it.
 */
import type { SyntheticEvent } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import styles from "./TabTooltip.module.css";

/**
 * React events bubble along the component tree, even out of a portal. Without this, a click or key
 * press on the button would also reach handlers of the tab that owns the tooltip.
 */
const stop = (event: SyntheticEvent) => event.stopPropagation();

/** Explains why an AI agent gets no chats from some of its teams. */
export function ChatAssignmentConflictTooltip() {
  const navigate = useNavigate();
  const { chattingTeams } = useTeamManagementPaths();
  return (
    <div className={styles["tab-tooltip"]}>
      <Text size="sm">
        Your AI Agent can't receive chats in teams with manual chat assignment. Switch to automatic assignment in Teams
        settings.
      </Text>
      <Button
        size="xs"
        kind="secondary"
        onKeyDown={stop}
        onClick={(event) => {
          // Only the bubbling ends here; the browser's default action stays, so Enter and Space
          // still press the button.
          stop(event);
          void navigate(chattingTeams);
        }}
      >
        Go to Teams
      </Button>
    </div>
  );
}
