/*
 * Shows an agent's image and, where editing is allowed, turns it into the trigger of a menu. A
 * chosen option stores its key as the current modal in the settings hook, and the dialog that
 * tests for this key is mounted. The dialogs save through handlers of the same hook, which close
 * them on success. The generator and the upload share one handler and differ in the action that
 * gets reported.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { AiAvatarModal } from "@/design-system/ai-avatar-modal/AiAvatarModal";
import { Avatar, type AvatarSize } from "@/design-system/avatar/Avatar";
import { AvatarGalleryModal } from "@/design-system/avatar-gallery-modal/AvatarGalleryModal";
import { AvatarUpload } from "@/design-system/avatar-upload/AvatarUpload";
import { classNames } from "@/design-system/class-names";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Icon } from "@/design-system/icon/Icon";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { IconComponent } from "@/icons/icon-component";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { FileUpload } from "@/icons/lib/FileUpload";
import { Image } from "@/icons/lib/Image";
import { Sparkles } from "@/icons/lib/Sparkles";
import { accountQuery } from "@/services/accounts/accounts.get";
import { getDefaultAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import { useAvatarGenerator } from "@/services/ai-agents/avatar-generator/use-avatar-generator";
import { menuOption } from "@/team/roles/menu-option";
import styles from "./AiAgentAvatar.module.css";
import { type AvatarModal, useAiAgentAvatarSettings } from "./use-ai-agent-avatar-settings";

interface AiAgentAvatarProps {
  agentId: string;
  /** Shown as initials if the image can't be loaded. */
  name: string;
  disabled: boolean;
  avatarUrl: string;
  avatarSize: AvatarSize;
  /** Where the edit icon is: in a corner, or over the whole image. */
  appearance?: "badge" | "cover";
}

/** An agent's image, with the menu that changes it. */
export function AiAgentAvatar({ disabled, ...props }: AiAgentAvatarProps) {
  // The settings hook and its mutations exist only in the editable variant. When `disabled`
  // changes, one component replaces the other, and an open dialog goes with it.
  return disabled ? <Picture {...props} /> : <EditableAvatar {...props} />;
}

/**
 * The empty `alt` marks the image as decorative, since the trigger around it has a label of its
 * own. The name serves only as the text to fall back on.
 */
const Picture = ({ name, avatarUrl, avatarSize }: Pick<AiAgentAvatarProps, "name" | "avatarUrl" | "avatarSize">) => (
  <Avatar type="image" src={avatarUrl} text={name} alt="" size={avatarSize} />
);

function EditableAvatar({ agentId, appearance = "badge", ...picture }: Omit<AiAgentAvatarProps, "disabled">) {
  const settings = useAiAgentAvatarSettings(agentId);
  const { currentModal, isUpdatingSettings, closeModal: onClose } = settings;
  // The key does double duty: it identifies the entry in the menu and names the modal that the
  // entry opens. It comes after the spread, so it wins over a key from `menuOption`.
  const option = (key: AvatarModal, label: string, icon: IconComponent): ActionMenuOption => ({
    ...menuOption(label, icon, () => settings.openModal(key), key === "remove" ? "warning" : undefined),
    key,
  });
  const options = [
    option("ai-avatar", "Create AI avatar", Sparkles),
    option("upload", "Upload from device", FileUpload),
    option("gallery", "Choose from gallery", Image),
  ];
  // The address that is shown gets compared, not the saved value. An agent that already shows the
  // default picture is therefore offered three options, and any other agent four.
  if (picture.avatarUrl !== getDefaultAiAgentAvatarUrl()) {
    options.push(option("remove", "Reset to default", Delete));
  }
  // Built once because both appearances need it: "badge" hands it to the menu directly, "cover"
  // wraps it in a tooltip first.
  const trigger = (
    <button type="button" aria-label="Edit avatar" className={styles.trigger}>
      <Picture {...picture} />
      <span className={classNames(styles.overlay, styles[`overlay--${appearance}`])}>
        <Icon source={Edit} size={appearance === "cover" ? "medium" : "small"} />
      </span>
    </button>
  );

  // The dialogs test the same `currentModal`, so two are never mounted together. Closing one
  // unmounts it and drops its local state. The reset differs from the other saves in that its
  // failure also reaches the dialog as a rejection, after the toast.
  return (
    <div className={styles.avatar}>
      <ActionMenu
        portal
        placement="bottom-start"
        aria-label="Edit avatar"
        options={options}
        triggerRenderer={
          appearance === "cover" ? (
            <Tooltip kind="invert" placement="top" portal triggerRenderer={trigger}>
              Edit avatar
            </Tooltip>
          ) : (
            trigger
          )
        }
      />
      {currentModal === "ai-avatar" && (
        <GeneratedAvatarModal
          {...{ isUpdatingSettings, onClose }}
          onAvatarUpload={(request) => settings.handleAvatarUpload(request, "ai-generated")}
        />
      )}
      {currentModal === "upload" && (
        <AvatarUpload
          {...{ isUpdatingSettings, onClose }}
          onAvatarUpload={(request) => settings.handleAvatarUpload(request)}
        />
      )}
      {currentModal === "gallery" && (
        <AvatarGalleryModal
          {...{ isUpdatingSettings, onClose }}
          heading="Choose picture"
          onAvatarUpdate={settings.handleAvatarUpdateFromGallery}
        />
      )}
      {currentModal === "remove" && (
        <ConfirmModal
          kind="destructive"
          icon={Delete}
          title="Reset picture?"
          confirmLabel="Reset to default"
          onConfirm={settings.handleAvatarRemove}
          handleError={() => true}
          onClose={onClose}
        >
          Customers will see the default AI agent picture.
        </ConfirmModal>
      )}
    </div>
  );
}

/**
 * The props that the parent supplies. The rest come from `useAvatarGenerator`, and since these are
 * spread last, they win if a name occurs in both.
 */
type GeneratedAvatarModalProps = Pick<
  Parameters<typeof AiAvatarModal>[0],
  "isUpdatingSettings" | "onAvatarUpload" | "onClose"
>;

/** The generator counts per account, so only the open dialog asks how many images are left. */
function GeneratedAvatarModal(props: GeneratedAvatarModalProps) {
  // Suspends until the account is there, so the generator below always starts with a real account
  // id.
  const { account_id } = accountQuery.useSuspenseQuery("me").data;
  return <AiAvatarModal {...useAvatarGenerator(account_id)} {...props} />;
}
