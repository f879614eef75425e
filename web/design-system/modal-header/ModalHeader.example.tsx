/*
 * Shows the header with a title alone, with an icon and with an avatar. The last two pass a
 * description as children.
 */
import { Delete } from "@/icons/lib/Delete";
import { ModalHeader } from "./ModalHeader";

export function TitleAlone() {
  return <ModalHeader title="Invite teammates" />;
}

export function WithAnIcon() {
  return (
    <ModalHeader title="Delete this canned response?" iconProps={{ source: Delete, size: "large" }}>
      Your teammates can no longer use it.
    </ModalHeader>
  );
}

/**
 * The avatar is drawn from text, so no picture has to load.
 */
export function WithAPerson() {
  return (
    <ModalHeader title="Transfer the chat to Anna" avatarProps={{ type: "text", text: "Anna Nowak", size: "lg" }}>
      She answers customers of Sales.
    </ModalHeader>
  );
}
