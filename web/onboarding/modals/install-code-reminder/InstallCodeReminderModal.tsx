/*
 * Reminds the user to add the chat widget, and leads both answers through `finish`. That function
 * reports the choice, goes to the website settings if the user wants to connect, and closes the
 * modal in the shared onboarding store.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Modal } from "@/design-system/modal/Modal";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { track } from "@/services/analytics/analytics.instance";
import { useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { FirstChatIllustration } from "./FirstChatIllustration";

export function InstallCodeReminderModal() {
  const navigate = useNavigate();
  const closeModal = useOnboardingModalsStore((state) => state.closeModal);

  // "Maybe later" and the modal's own `onClose` both count as `close`, so analytics can't tell
  // them apart.
  function finish(action: "close" | "connect-widget"): void {
    track().codeReminderModalActionPerformed({ setup_action: action, trigger_type: "new-session" });
    // The registry blocks this modal on that route, so it can't open again there. Closing doesn't
    // wait for the navigation.
    if (action === "connect-widget") void navigate(SettingsPaths.WEBSITES);
    closeModal();
  }

  return (
    <Modal
      variant="introduction"
      size="medium"
      hideCloseButton
      onClose={() => finish("close")}
      introductionIllustration={<FirstChatIllustration />}
      introductionTitle="Customers can't reach you yet"
      introductionBody="Add the chat widget to your website, and your first conversations will come in here."
      introductionFooter={
        <>
          <Button size="lg" kind="plain" onClick={() => finish("close")}>
            Maybe later
          </Button>
          <Button size="lg" kind="primary" onClick={() => finish("connect-widget")}>
            Connect widget
          </Button>
        </>
      }
    />
  );
}
