/*
 * Tells the user that a newly created reply address still needs e-mail forwarding, and offers a
 * button that leads to the forwarding settings. ReplyAddressModal asks for it after a creation
 * whose record is not verified, and ReplyAddressesTab renders it.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { EmailLetter } from "@/icons/lib/EmailLetter";

export function ReplyAddressVerifyReminderModal({ onClose }: { onClose: () => void }) {
  const navigate = useNavigate();

  // Closes the modal before navigating, because its open state is kept by the parent and going to
  // another page would not by itself reset it.
  function openForwarding() {
    onClose();
    void navigate(SettingsPaths.EMAIL_FORWARDING);
  }

  return (
    <ModalPortal>
      <Modal size="small" onClose={onClose}>
        <ModalActionContent
          title="Reply address created but not verified"
          icon={<Icon source={EmailLetter} size="xxxlarge" color={DesignToken.ContentBasicDisabled} />}
          actions={
            <Button kind="primary" size="lg" onClick={openForwarding}>
              Go to forwarding addresses
            </Button>
          }
        >
          <Text textWrap="balance">Set up email forwarding from this address to use it in ticketing.</Text>
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
