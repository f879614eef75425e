import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { useCachedEntities } from "@/foundation/query/hooks";
import { LockBlack } from "@/icons/lib/LockBlack";
import { permissionChecker, RoleRequirement } from "@/services/accounts/account-roles";
import { Product } from "@/services/accounts/products/products";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery } from "@/services/configuration/agents/agents.list";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import styles from "./Apps.module.css";

const isAdmin = permissionChecker(Product.Quintaro, RoleRequirement.Admin);

/** Names the teammates who may uninstall applications. */
export function UninstallNotAllowedModal({ onClose }: { onClose: () => void }) {
  const agents = useCachedEntities<ConfigurationAgent>(agentsQuery.useQuery().data, agentsKeys.get);
  const admins = agents.filter(
    ({ role, suspended }) => !suspended && isAdmin({ roles: { [Product.Quintaro]: { role } } }),
  );
  return (
    <ModalPortal>
      <Modal size="small" aria-label="Sorry, you can't uninstall apps" onClose={onClose}>
        <ModalActionContent
          title="Sorry, you can't uninstall apps"
          icon={<Icon source={LockBlack} size="xxlarge" color={DesignToken.ContentBasicDisabled} />}
          actions={
            <Button kind="primary" size="lg" onClick={onClose}>
              Got it
            </Button>
          }
        >
          <Text as="div" textWrap="balance">
            You don't have permission to uninstall the application. To proceed, contact someone authorized to perform
            this action.
          </Text>
          <ul className={styles.contacts}>
            {admins.map(({ id, name }) => (
              <li key={id}>{name}</li>
            ))}
          </ul>
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
