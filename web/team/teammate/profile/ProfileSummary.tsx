/*
 * Shows the head of a teammate's profile: picture with routing status, name, owner tag and job
 * title. Viewers who may change the picture also get a menu, whose entries open one dialog each
 * through the admin store. The avatar generator and the upload actions are set up once in the menu
 * component, and the dialogs share their state.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { AiAvatarModal } from "@/design-system/ai-avatar-modal/AiAvatarModal";
import { Avatar } from "@/design-system/avatar/Avatar";
import { AvatarGalleryModal } from "@/design-system/avatar-gallery-modal/AvatarGalleryModal";
import { AvatarUpload } from "@/design-system/avatar-upload/AvatarUpload";
import { Button } from "@/design-system/button/Button";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Flex } from "@/design-system/flex/Flex";
import { Heading } from "@/design-system/heading/Heading";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { FileUpload } from "@/icons/lib/FileUpload";
import { Image } from "@/icons/lib/Image";
import { Sparkles } from "@/icons/lib/Sparkles";
import { AccountRole } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { toAvatarStatus } from "@/services/agent-chat/routing-status/routing-status-display";
import { useAvatarGenerator } from "@/services/ai-agents/avatar-generator/use-avatar-generator";
import { usePermission } from "@/services/permissions/use-permission";
import { ModalType, useAdminStore } from "@/stores/admin";
import { menuOption } from "../../roles/menu-option";
import { openTeammateModal } from "../../roles/TeammateModals";
import { getAccountAvatar, getAgentId, getDisplayName } from "../../roles/teammate-identity";
import { useAgentRoutingStatus } from "../../roles/use-teammate-records";
import styles from "../Teammate.module.css";
import { useTeammate } from "../teammate-context";
import { useAvatarActions } from "./use-avatar-actions";

export function ProfileSummary() {
  const { account, chatAgent, isMe, isOwner } = useTeammate();
  const status = useAgentRoutingStatus(getAgentId(account));
  const managesAvatars = usePermission("ManageAvatar");
  // Everyone can change their own picture, the owner included. For somebody else's, the viewer
  // needs ManageAvatar, and a single Owner role among the account's roles is enough to rule it
  // out.
  const canChangeAvatar = isMe || (managesAvatars && !account.roles.some(({ role }) => role === AccountRole.Owner));
  return (
    <div className={styles.summary}>
      <div className={styles.avatar}>
        <Avatar {...getAccountAvatar(account)} size="3xl" status={toAvatarStatus(status)} />
        {canChangeAvatar && <AvatarMenu account={account} />}
      </div>
      <div>
        <Flex alignItems="center" gap="var(--spacing-2)">
          <Heading as="h2" size="lg">
            {getDisplayName(account)}
          </Heading>
          {isOwner && <Tag kind="black" value="Owner" />}
        </Flex>
        <Text className={styles.secondary}>{chatAgent?.job_title}</Text>
      </div>
    </div>
  );
}

function AvatarMenu({ account }: { account: Account }) {
  const id = account.account_id;
  const { currentModal, closeModal: onClose } = useAdminStore();
  // The generator lives here and not in its dialog because the menu needs its limit even when no
  // dialog is open.
  const generator = useAvatarGenerator(id);
  const actions = useAvatarActions(id);
  // Props common to the avatar dialogs. They are spread after the generator's, so they win if a
  // name occurs in both.
  const modal = { isUpdatingSettings: actions.isUpdatingSettings, onClose };
  // Returns a handler for the menu, so the dialog opens on the click and not while the options are
  // being built.
  const opening = (type: ModalType) => () => openTeammateModal(type, id);

  const { isLimitReached, nextAvailableTime } = generator;
  // At the limit the AI entry stays in the list but is disabled, with a tooltip saying when more
  // can be generated, or "later" if no time is known. The other ways to set a picture aren't
  // affected.
  const options = [
    {
      ...menuOption("Create AI avatar", Sparkles, opening(ModalType.AiAvatar)),
      disabled: isLimitReached,
      tooltipContent: isLimitReached && (
        <>
          Limit of AI avatars reached. <br />
          Generate more {nextAvailableTime ? `on ${nextAvailableTime}` : "later"}.
        </>
      ),
    },
    menuOption("Upload from device", FileUpload, opening(ModalType.AvatarUpload)),
    menuOption("Choose from gallery", Image, opening(ModalType.AvatarChooseFromGallery)),
  ];
  // Removal is offered only when the account has a picture of its own, and it comes last in the
  // menu.
  if (account.properties.avatar_url) {
    options.push(menuOption("Remove picture", Delete, opening(ModalType.AvatarRemove), "warning"));
  }

  // The store holds one current modal, so at most one of these dialogs is shown at a time. Removal
  // gets a confirmation, as it takes effect without any further choice by the user.
  return (
    <div className={styles.change}>
      <ActionMenu
        portal
        placement="bottom-start"
        options={options}
        triggerRenderer={<Button kind="float" size="xs" icon={Edit} aria-label="Change profile picture" />}
      />
      {currentModal === ModalType.AiAvatar && (
        <AiAvatarModal {...generator} {...modal} onAvatarUpload={actions.handleAvatarUpload} />
      )}
      {currentModal === ModalType.AvatarUpload && (
        <AvatarUpload {...modal} onAvatarUpload={actions.handleAvatarUpload} />
      )}
      {currentModal === ModalType.AvatarChooseFromGallery && (
        <AvatarGalleryModal
          {...modal}
          heading="Choose from gallery"
          onAvatarUpdate={actions.handleAvatarUpdateFromGallery}
        />
      )}
      {currentModal === ModalType.AvatarRemove && (
        <ConfirmModal
          kind="destructive"
          icon={Delete}
          title="Remove picture?"
          confirmLabel="Remove picture"
          onConfirm={actions.handleAvatarRemove}
          onClose={onClose}
        >
          Teammates and customers will see an initial in its place.
        </ConfirmModal>
      )}
    </div>
  );
}
