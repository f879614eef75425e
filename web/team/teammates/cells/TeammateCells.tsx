/*
 * Renders the name, access and second factor of a teammate row, which is either a bot or an
 * account. Each cell branches on `row.kind` first, because the account's roles and properties
 * exist only on account rows. Name and access also depend on whether the viewer works with a
 * single product: then a role is shown as a tag, otherwise there is an icon for each product. The
 * access cell can open a modal to assign a missing role.
 */
import { useLocation } from "react-router";
import { AgentProfileLink } from "@/design-system/avatar/AgentProfileLink";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { VerifiedUser } from "@/icons/lib/VerifiedUser";
import { getRoleBadgeKind, getRoleLabel } from "@/people/role-labels";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { AccountRole } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { productIcon } from "@/services/accounts/products/product";
import { Product, sortProducts } from "@/services/accounts/products/products";
import {
  getRole,
  getRolesByProduct,
  getShownRole,
  isAccountOwner,
  isSuspended,
} from "@/services/accounts/products/roles-by-product";
import { useCurrentAgentAccountId } from "@/services/accounts/use-current-agent";
import { toAvatarStatus } from "@/services/agent-chat/routing-status/routing-status-display";
import { useAvailableProductsAndRoles } from "@/services/permissions/use-available-products-and-roles";
import { usePermission } from "@/services/permissions/use-permission";
import { ModalType } from "@/stores/admin";
import { openTeammateModal } from "../../roles/TeammateModals";
import { getAccountAvatar, getAvatarProps } from "../../roles/teammate-identity";
import styles from "../Teammates.module.css";
import type { TeammateRow } from "../teammate-rows";

/**
 * Bots get no link, since there is no account page to edit. The second line shows a bot's job
 * title or an account's email, and stays empty if the job title is missing.
 */
export function TeammateNameCell({ row }: { row: TeammateRow }) {
  const paths = useTeamManagementPaths();
  const { search } = useLocation();
  const isMe = useCurrentAgentAccountId() === row.id;
  // When the access column shows products instead of a role, the owner would not stand out, so the
  // name then carries the "Owner" tag.
  const hasRoleColumn = usePermission("AccessToZideVazOnly");
  // TypeScript narrows `row` through this constant, which is why the branches below can read
  // `row.bot` or `row.account` without another test.
  const isBot = row.kind === "bot";
  return (
    <div className={styles.person}>
      <Avatar
        {...(isBot ? getAvatarProps(row.bot) : getAccountAvatar(row.account))}
        size="sm"
        status={toAvatarStatus(row.status)}
      />
      <div className={styles.identity}>
        <div className={styles.name}>
          <Text as="div" bold className={styles.identity}>
            <OverflowTooltipText text={row.name}>
              <AgentProfileLink href={isBot ? undefined : { pathname: paths.teammateEdit(row.id), search }}>
                {row.name}
              </AgentProfileLink>
            </OverflowTooltipText>
          </Text>
          {isMe && <Text>(You)</Text>}
          {!isBot && !hasRoleColumn && isAccountOwner(row.account) && <Tag size="sm" kind="black" value="Owner" />}
        </div>
        <Text as="div" size="sm" className={styles.secondary}>
          <OverflowTooltipText text={(isBot ? row.bot.job_title : row.account.email) ?? ""} />
        </Text>
      </div>
    </div>
  );
}

/**
 * Goes from the most general case to the most specific: a bot, a viewer with several products, an
 * account with a role, and last an account without one. The hooks come before the first return
 * because React needs them to run on every render.
 */
export function TeammateAccessCell({ row }: { row: TeammateRow }) {
  const hasSingleRole = usePermission("AccessToZideVazOnly");
  const { availableProductsAndRoles } = useAvailableProductsAndRoles();
  if (row.kind === "bot") return <Tag kind="warning" value="Bot" />;
  if (!hasSingleRole) return <ProductBadges account={row.account} />;
  // The role in this product only decides whether there is anything to show; the tag itself
  // displays the result of `getShownRole`. If the first is missing, the expression is falsy and
  // the button below takes over.
  const role = getRole(row.account, Product.ZideVaz) && getShownRole(row.account);
  if (role) return <Tag kind={getRoleBadgeKind(role)} value={getRoleLabel(role)} />;
  // Renders nothing when the product is not among those available to the viewer, so the button
  // doesn't appear where no role could be offered.
  return (
    availableProductsAndRoles[Product.ZideVaz] && (
      <Button
        kind="link"
        onClick={() => openTeammateModal(ModalType.SimplifiedInviteTeammate, row.id, Product.ZideVaz)}
      >
        Assign role
      </Button>
    )
  );
}

/**
 * Shows one icon per product, in the order given by `sortProducts`, with the role in a tooltip.
 */
function ProductBadges({ account }: { account: Account }) {
  const roles = getRolesByProduct(account);
  return (
    <div className={styles.line}>
      {sortProducts(Object.keys(roles) as Product[]).map((product) => {
        const role = roles[product]?.role;
        // Suspension marks the Quintaro icon alone; the other products of a suspended account look
        // as usual.
        const isInactive = product === Product.Quintaro && isSuspended(account);
        const icon = productIcon(product, isInactive);
        // Leaves out products that have no icon and those in which the account is merely an
        // inviter.
        if (!icon || role === AccountRole.Inviter) return null;
        // Goes into both the icon's label and the tooltip, so that screen readers and sighted
        // users learn of the suspension alike.
        const note = isInactive ? " (suspended)" : "";
        return (
          <Tooltip
            key={product}
            kind="invert"
            placement="top"
            floatingStrategy="fixed"
            portal
            focusableTrigger
            triggerRenderer={<Icon source={icon} aria-label={`${product}: ${getRoleLabel(role)}${note}`} />}
          >
            Role: <b>{getRoleLabel(role)}</b>
            {note}
          </Tooltip>
        );
      })}
    </div>
  );
}

export function TeammateTwoFaCell({ row }: { row: TeammateRow }) {
  if (row.kind === "bot") return <Text className={styles.secondary}>–</Text>;
  // A missing value counts as inactive, like `false`.
  if (!row.account.properties.mfa) return <Text className={styles.secondary}>Inactive</Text>;
  return (
    <Text as="div" className={styles.name}>
      Active
      <Icon source={VerifiedUser} size="small" color={DesignToken.ContentBasicPositive} />
    </Text>
  );
}
