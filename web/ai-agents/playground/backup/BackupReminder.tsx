/*
 * Shows a bar saying that Backup is off, for as long as the hook asks for the reminder. Reviewing
 * opens the prompt through the URL and leaves the reminder as it is, so the bar can stay behind
 * it. Dismissing stores the decision, which makes the bar go away.
 */
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Close } from "@/icons/lib/Close";
import { PowerSettings } from "@/icons/lib/PowerSettings";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { track } from "@/services/analytics/analytics.instance";
import styles from "./BackupReminder.module.css";
import { useBackupPrompt } from "./use-backup-prompt";

/** Shown to who wanted to test the agent before it becomes a backup. */
export function BackupReminder({ agentId }: { agentId: string }) {
  // Suspends until the agent has loaded, so a Suspense boundary is needed above, and data is
  // defined from here on.
  const { showReminder, openPrompt, dismissReminder } = useBackupPrompt(aiAgentQuery.useSuspenseQuery(agentId).data);
  // Turning on the agent also leads here, even if the stored reminder is still pending.
  if (!showReminder) return null;
  return (
    <div className={styles.reminder}>
      <Icon source={PowerSettings} size="small" />
      <Text as="span" size="sm" className={styles.text}>
        Backup is off while you test.
      </Text>
      <Button
        size="sm"
        onClick={() => {
          openPrompt();
          track().buttonClicked({ action: "ReviewBackup", placement: "Reminder" });
        }}
      >
        Review Backup
      </Button>
      <Button
        kind="plain"
        size="sm"
        icon={Close}
        aria-label="Dismiss Backup reminder"
        onClick={passFocusOn(dismissReminder)}
      />
    </div>
  );
}
