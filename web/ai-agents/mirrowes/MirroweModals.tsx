/*
 * Renders the dialog that the automations store names as the current one: rename, delete or
 * channel status. `MirroweModals` takes the type and the story's id from the store, looks the
 * story up in the list it is given and hands the store's `closeModal` on as `onClose`. Renaming
 * and deleting go through the story services, while the status dialog leaves saving to one
 * `ChannelSwitch` per channel. As the lookup is repeated on each render, an open dialog follows
 * the list.
 */
import { z } from "zod";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { Delete } from "@/icons/lib/Delete";
import { MirroweColored } from "@/icons/lib/MirroweColored";
import type { MirroweStory } from "@/services/mirrowe/mirrowe.types";
import { deleteMirrowe, renameMirrowe } from "@/services/mirrowe/stories.update";
import { useAutomationsStore } from "@/stores/automations";
import { getChannelIcon } from "./channel-icon";
import { ChannelSwitch } from "./MirroweStatus";
import styles from "./Mirrowes.module.css";

interface ModalProps {
  story: MirroweStory;
  onClose: () => void;
}

/**
 * The limit is inclusive: 100 characters pass, 101 give the message.
 */
const schema = z.object({ name: requiredText("Enter a name.").max(100, "Use 100 characters at most.") });

/**
 * Needs only the id for certain. When the list has no story for it, the name is undefined and the
 * field starts from an empty text.
 */
function RenameModal({ id, name = "", onClose }: Partial<MirroweStory> & { id: string; onClose: () => void }) {
  const form = useSchemaForm({ schema, saved: { name } });
  return (
    <FormModal
      form={form}
      title="Rename mirrowe"
      aria-label="Rename mirrowe modal"
      submitLabel="Save changes"
      submitWhen="valid"
      successMessage="Mirrowe updated."
      errorMessage={getUnsavedMessage("mirrowe", "Couldn't update mirrowe.")}
      onSubmit={(values, opened) => renameMirrowe({ id, ...values }, opened.name)}
      onClose={onClose}
    >
      <TextField control={form.control} name="name" labelText="Mirrowe name" placeholder="Enter mirrowe name" />
    </FormModal>
  );
}

function DeleteModal({ story: { id, name }, onClose }: ModalProps) {
  // If `deleteMirrowe` rejects, the error leaves this function before `onClose`, so the dialog
  // stays open for another try and `ConfirmModal` can show its error message.
  async function remove(): Promise<void> {
    await deleteMirrowe(id);
    // Without its bot, the dialog is gone by now.
    onClose();
  }
  return (
    <ConfirmModal
      title="Delete mirrowe?"
      ariaLabel="Delete mirrowe modal"
      kind="destructive"
      icon={Delete}
      confirmLabel="Delete mirrowe"
      errorMessage="Couldn't delete mirrowe."
      onConfirm={remove}
      onClose={onClose}
    >
      {name}
    </ConfirmModal>
  );
}

/**
 * There is nothing to submit here: each switch saves its own channel at once, so closing the
 * dialog doesn't undo or confirm anything.
 */
function StatusModal({ story: { id, name, channels }, onClose }: ModalProps) {
  return (
    <ModalPortal>
      <Modal title="Edit mirrowe status" aria-label="Edit mirrowe status modal" size="small" onClose={onClose}>
        <div className={styles.line}>
          <Icon source={MirroweColored} />
          <Text as="span" bold>
            {name}
          </Text>
        </div>
        <Text className={styles.explanation}>
          Your mirrowe is connected to several channels. Choose which ones you'd like to enable or disable.
        </Text>
        <ul className={styles.channels}>
          {channels.map((channel) => (
            <li key={channel.id} className={styles.channel}>
              <Icon source={getChannelIcon(channel.type)} />
              <Text as="span" bold className={styles["channel-name"]}>
                {channel.name}
              </Text>
              <ChannelSwitch storyId={id} channel={channel} label={`${channel.name} is enabled`} />
            </li>
          ))}
        </ul>
      </Modal>
    </ModalPortal>
  );
}

/** The dialogs that the table opens through the store. */
export function MirroweModals({ stories }: { stories: MirroweStory[] }) {
  const { currentModal, closeModal } = useAutomationsStore((state) => state.mirrowes);
  // Does nothing on mount: the returned `closeModal` is the cleanup that runs on unmount. The
  // store outlives this component, so a modal left in it could open again on the next visit to the
  // list.
  useMountEffect(() => closeModal);
  if (!currentModal) return null;
  const { type, storyId } = currentModal;
  const story = stories.find(({ id }) => id === storyId);
  // Has to come before the check for a missing story, because this dialog can do without one.
  if (type === "rename-mirrowe") return <RenameModal id={storyId} name={story?.name} onClose={closeModal} />;
  // The other two dialogs read the story's fields. Once a deleted story has left the list, this
  // line takes its dialog away.
  if (!story) return null;
  // Every type other than delete ends in the status dialog, so a new type needs its own branch
  // above.
  const Dialog = type === "delete-mirrowe" ? DeleteModal : StatusModal;
  return <Dialog story={story} onClose={closeModal} />;
}
