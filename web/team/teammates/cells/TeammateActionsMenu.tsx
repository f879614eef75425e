/*
 * Offers the actions for one account at the end of its table row. Editing navigates to the
 * teammate's page, while deleting only opens the modal for removing access, so nothing is removed
 * from here directly. The second option depends on who is looking and on whose row it is.
 */
import { useNavigate } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { useSearchReader } from "@/routing/search-params/use-search-params-writer";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { isAccountOwner } from "@/services/accounts/products/roles-by-product";
import { useCurrentAgentAccountId } from "@/services/accounts/use-current-agent";
import { usePermission } from "@/services/permissions/use-permission";
import { ModalType } from "@/stores/admin";
import { menuOption } from "../../roles/menu-option";
import { openTeammateModal } from "../../roles/TeammateModals";
import styles from "../Teammates.module.css";

export function TeammateActionsMenu({ account }: { account: Account }) {
  const id = account.account_id;
  const paths = useTeamManagementPaths();
  const getSearch = useSearchReader();
  const navigate = useNavigate();
  const isMe = useCurrentAgentAccountId() === id;
  // Besides the permission, the viewer's own row and the owner's row are excluded, so neither can
  // be deleted from this menu. The hook stands first so that it runs on every render.
  const canDelete = usePermission("ManageZideVazTeammates") && !isMe && !isAccountOwner(account);

  // The query string is read inside the click handler, so the link uses its value at the time of
  // the click.
  const options: ActionMenuOption[] = [
    menuOption("Edit", Edit, () => navigate({ pathname: paths.teammateEdit(id), search: getSearch() })),
  ];
  if (canDelete) {
    const remove = () => openTeammateModal(ModalType.RemoveAccess, id, Product.ZideVaz);
    options.push(menuOption("Delete", Delete, remove, "warning"));
  }
  return (
    <div className={styles.end}>
      <ActionMenu
        portal
        placement="bottom-end"
        options={options}
        triggerRenderer={
          <Button
            kind="plain"
            size="sm"
            icon={MoreHoriz}
            aria-label="Open teammate actions"
            data-testid="teammate-actions-menu"
          />
        }
      />
    </div>
  );
}
