/*
 * Shows one of two notices for a file that is held back: a warning with both choices while nobody
 * has decided, or a blocked message that can still be reversed. A click sends the decision as a
 * property of the event and changes nothing locally. The gate reads the decision from the `event`
 * prop, so it looks different only once an event with the new property is passed in.
 */
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { Link } from "@/design-system/link/Link";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { logError } from "@/foundation/observability/log-error";
import { Check } from "@/icons/lib/Check";
import { Close } from "@/icons/lib/Close";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import { useThreadContext } from "../thread-context";
import styles from "./FileSecurityGate.module.css";
import { getSafetyConfirmation } from "./file-safety";

const HELP_ARTICLE = "sharing-files-over-quintaro/#file-sharing-security";

/** Lets an agent accept or reject a possibly unsafe file. The decision is shared by all agents. */
export function FileSecurityGate({ event }: { event: FileEvent }) {
  const { chatId, threadId } = useThreadContext();

  // Used for the first decision and for reversing a rejection alike; `true` releases the file and
  // `false` blocks it.
  async function decide(isSafe: boolean): Promise<void> {
    // `getSafetyConfirmation` reads this same path and ignores values that aren't booleans, so the
    // two have to change together.
    const properties = { qtro2: { file_safety_confirmation: isSafe } };
    const payload = { chat_id: chatId, thread_id: threadId, event_id: event.id, properties };
    try {
      // Without `await`, a failed request would bypass the `catch`, and the agent would see no
      // toast.
      await agentChatRtm().send("update_event_properties", payload, { enableRetry: true });
    } catch (error) {
      logError("Failed to decide about a file:", error);
      showToast({ kind: "error", content: "Couldn’t update file access." });
    }
  }

  // Compared with `false` strictly, because `undefined` means undecided and has to reach the
  // warning below.
  if (getSafetyConfirmation(event) === false) {
    return (
      <div className={styles.gate}>
        <Text size="xs">Access to this file has been blocked due to security concerns.</Text>
        <Button kind="link" size="xs" onClick={() => decide(true)}>
          Get Access
        </Button>
      </div>
    );
  }
  return (
    <div className={styles.gate}>
      <Alert kind="warning" variant="inline">
        This file may be a{" "}
        <Link href={helpArticleUrl(HELP_ARTICLE)} target="_blank" rel="noreferrer">
          security threat
        </Link>
        .
      </Alert>
      <div className={styles.buttons}>
        <Button size="xs" icon={Close} onClick={() => decide(false)}>
          Reject
        </Button>
        <Button size="xs" icon={Check} onClick={() => decide(true)}>
          Accept anyway
        </Button>
      </div>
    </div>
  );
}
