/*
 * Shows the dialog in its variants, each behind a button that opens it. One small component holds
 * the open state and mounts the dialog in a portal, and the examples differ only in the props they
 * pass through it.
 */
import { useState } from "react";
import { Warning } from "@/icons/lib/Warning";
import { ActionMenu } from "../action-menu/ActionMenu";
import { Button } from "../button/Button";
import { Flex } from "../flex/Flex";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { DesignToken } from "../tokens/design-tokens";
import { Modal, type ModalProps } from "./Modal";
import { ModalActionContent } from "./ModalActionContent";
import { ModalPortal } from "./ModalPortal";

/**
 * Drawn at 600 by 240, the size also given as introductionMedia. The # of each colour is written
 * as %23, as a plain one would begin the URL's fragment.
 */
const IMAGE =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' width='600' height='240'%3E%3Crect width='600' height='240' fill='%23c2dbfe'/%3E%3Ccircle cx='300' cy='120' r='60' fill='%230066ff'/%3E%3C/svg%3E";

/**
 * Takes the label for its button and hands everything else to the dialog. Its own onClose comes
 * after the spread, so it wins over one passed in.
 */
function Opener({ label, ...modal }: ModalProps & { label: string }) {
  // The dialog is mounted only while this is true, so it starts anew each time it opens.
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <Button onClick={() => setIsOpen(true)}>{label}</Button>
      {isOpen && (
        <ModalPortal zIndex={1000}>
          <Modal {...modal} onClose={close} />
        </ModalPortal>
      )}
    </>
  );
}

/**
 * Edit has a menu in a portal, which must open above the dialog. Decide has no title, so its
 * question serves as one. Read has 24 paragraphs, enough to see how long content behaves next to a
 * footer. Introduce breaks its body into two lines with a newline character. Show has neither a
 * title nor a close button, so it needs the aria-label for its name and a press on the overlay as
 * a way out for the mouse.
 */
export function Dialogs() {
  return (
    <Flex gap="12px" style={{ flexWrap: "wrap" }}>
      <Opener
        label="Edit"
        title="Edit ticket subject"
        size="small"
        closeOnOverlayPress
        footer={
          <>
            <Button>Cancel</Button>
            <Button kind="primary">Save</Button>
          </>
        }
      >
        <Text>The customer sees the new subject in the next answer.</Text>
        <div style={{ marginTop: 16 }}>
          <ActionMenu
            triggerRenderer={<Button>Choose a template</Button>}
            options={[
              { key: "order", element: "Order status" },
              { key: "refund", element: "Refund" },
            ]}
            portal
          />
        </div>
      </Opener>
      <Opener label="Decide" size="small">
        <ModalActionContent
          icon={<Icon source={Warning} size="xxlarge" color={DesignToken.ContentBasicDisabled} />}
          title="You have unsaved changes"
          actions={
            <>
              <Button size="lg">Keep editing</Button>
              <Button size="lg" kind="destructive">
                Discard
              </Button>
            </>
          }
        >
          If you leave now, they are gone.
        </ModalActionContent>
      </Opener>
      <Opener label="Read" title="Terms of the trial" size="medium" footer={<Button kind="primary">Accept</Button>}>
        {Array.from({ length: 24 }, (_, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the paragraphs never move.
          <Text key={at} as="p">
            {at + 1}. The trial ends by itself after fourteen days, and nothing has to be paid for it.
          </Text>
        ))}
      </Opener>
      <Opener
        label="Introduce"
        variant="introduction"
        introductionMedia={{ src: IMAGE, width: 600, height: 240 }}
        introductionTitle="Meet the new inbox"
        introductionBody={"Chats and tickets in one place.\nSorted by who waits longest."}
        introductionFooter={<Button kind="primary">Have a look</Button>}
      />
      <Opener
        label="Show"
        variant="fullSpaceContent"
        aria-label="Preview"
        size="small"
        hideCloseButton
        closeOnOverlayPress
      >
        <img src={IMAGE} alt="" width="100%" />
      </Opener>
    </Flex>
  );
}
