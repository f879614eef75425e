/*
 * Provides the cells of a table of reply addresses: the address with its status, the teams that
 * use it, and a menu of actions. A row without a `replyAddress` record stands for the default
 * address, which gets its own badge and no menu. Editing and deleting only open modals through the
 * settings store, which receives the ID of the address.
 */
import { DisplayTeam } from "@/design-system/avatar/DisplayTeam";
import { RowMenu } from "@/design-system/table/RowMenu";
import { Tag } from "@/design-system/tag/Tag";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import type { ReplyAddress, TicketingTeam } from "@/services/fernholt/help-desk.types";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { trackEditModalOpened } from "../email-analytics";
import styles from "../table/cells.module.css";
import { EmailAddressCell } from "../table/EmailAddressCell";
import type { ReplyAddressItem } from "./use-reply-address-items";

export function ReplyAddressCell({ item: { id, address, replyAddress } }: { item: ReplyAddressItem }) {
  const openEditModal = useSettingsStore((state) => state.replyAddresses.openEditModal);
  // Three cases: no record gives "Default", an unverified record gives "Not verified", and a
  // verified one gives `false`, which React renders as nothing.
  const badge = replyAddress ? (
    !replyAddress.verified && <Tag kind="warning" size="sm" value="Not verified" />
  ) : (
    <Tag kind="info" size="sm" value="Default" />
  );
  return (
    <EmailAddressCell
      title={address.name}
      address={address.email}
      addressBadge={badge}
      onTitleClick={() => {
        // The second argument tells where the edit began; the action menu sends "action_menu" for
        // the same modal.
        trackEditModalOpened("reply-address", "reply_cell");
        openEditModal(id);
      }}
    />
  );
}

/**
 * Shows the first team by name and folds the rest into a count: with teams A, B and C it shows A
 * and "+2", and the tooltip lists B and C. The tag has a `tabIndex`, so the keyboard can reach it
 * too.
 */
export function UsedByCell({ teams: [first, ...others] }: { teams: TicketingTeam[] }) {
  // An empty list leaves `first` undefined, and a dash stands in for the missing teams.
  if (!first) return "-";
  return (
    <div className={styles.line}>
      <DisplayTeam name={first.name} />
      {others.length > 0 && (
        <Tooltip
          kind="invert"
          placement="top-start"
          portal
          triggerRenderer={<Tag kind="gray" size="sm" tabIndex={0} value={`+${others.length}`} />}
        >
          {others.map(({ ID, name }) => (
            <div key={ID}>{name}</div>
          ))}
        </Tooltip>
      )}
    </div>
  );
}

export function ReplyAddressActionMenu({ replyAddress }: { replyAddress: ReplyAddress | null }) {
  const { openEditModal, openDeleteModal } = useSettingsStore((state) => state.replyAddresses);
  // The default address has no record to edit or delete from here. The return comes after the
  // store hook, so the order of hooks stays the same.
  if (!replyAddress) return null;
  const { ID, email } = replyAddress;

  function edit() {
    trackEditModalOpened("reply-address", "action_menu");
    openEditModal(ID);
  }

  return (
    <RowMenu
      subject={email}
      actions={[
        { key: "edit", label: "Edit", icon: Edit, onClick: edit },
        { key: "delete", label: "Delete", icon: Delete, kind: "warning", onClick: () => openDeleteModal(ID) },
      ]}
    />
  );
}
