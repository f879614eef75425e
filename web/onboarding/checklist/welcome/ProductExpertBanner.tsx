/*
 * Shows a banner whose button reports the press and then toggles the support chat with a drafted
 * message. The widget's state is both the condition for showing the banner and what the toggle
 * works on.
 */
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { track } from "@/services/analytics/analytics.instance";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import { useChecklistEventProperties } from "../model/use-checklist-event-properties";
import { ProductExpertsIllustration } from "../ProductExpertsIllustration";
import styles from "./ProductExpertBanner.module.css";

/** Offers a chat with the support team. Nothing while that chat isn't ready. */
export function ProductExpertBanner() {
  const supportChat = useWidgetState();
  const properties = useChecklistEventProperties();
  // Comes after both hooks, as React needs them in the same order on every render, also while the
  // chat isn't ready.
  if (!supportChat) return null;

  function startChat() {
    // Shares its event with the tiles of WorkspaceReadySection, so the name is what tells the
    // banner from them.
    track().onboardingChecklistTileClicked({ ...properties, name: "demo" });
    toggleChatWidget(supportChat, { messageDraft: "Hi, I'd like to talk to a product expert" });
  }

  return (
    <section data-testid="talk-to-product-expert-banner" className={styles.banner}>
      <ProductExpertsIllustration className={styles.picture} />
      <div className={styles.texts}>
        <Text bold>Talk to a Product Expert</Text>
        <Text size="sm" className={styles.secondary}>
          Get help with your new workspace.
        </Text>
      </div>
      <Button size="sm" onClick={startChat}>
        Start a chat
      </Button>
    </section>
  );
}
