/*
 * Draws the card for a product in which the teammate holds no role, in one variant for the
 * viewer's own profile and one for somebody else's. The viewer gets either a link to join or a
 * button that asks for access, and a teammate's card offers an invitation if the viewer has the
 * right to send one. Buttons open dialogs through the shared admin store, and the viewer's card
 * draws the request dialog itself once the store names both that modal and its product. A
 * successful request is noted in a module-level store, which turns the button into a disabled
 * "Request Sent".
 */
import { create } from "zustand";
import { Button } from "@/design-system/button/Button";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Text } from "@/design-system/text/Text";
import { getConfig } from "@/foundation/config/config.instance";
import { getUnsentMessage } from "@/foundation/http/api-error";
import { Key } from "@/icons/lib/Key";
import { useRequestAccess } from "@/services/accounts/accounts.request-access";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { whitelistedDomainsQuery } from "@/services/accounts/organizations/organizations.whitelisted-domains";
import { Product } from "@/services/accounts/products/products";
import { ModalType, useAdminStore } from "@/stores/admin";
import { getProductName } from "../../invite/use-invite-teammates-form";
import { openTeammateModal } from "../../roles/TeammateModals";
import { getAgentId } from "../../roles/teammate-identity";
import styles from "../Teammate.module.css";
import { useTeammate } from "../teammate-context";
import { ProductAccessCard } from "./ProductAccessCard";

/** The products that the viewer has asked for since the page loaded. */
const useRequestedProducts = create<Partial<Record<Product, true>>>(() => ({}));

/**
 * A product outside this map gives undefined, which sends OwnNoAccessCard to its request button
 * even for an owner.
 */
function getProductUrl(product: Product): string | undefined {
  const { quintaroAgentApp, fernholtAgentApp, mirrowe } = getConfig().web;
  const urls: Partial<Record<Product, string>> = {
    [Product.Quintaro]: quintaroAgentApp,
    [Product.Fernholt]: fernholtAgentApp,
    [Product.Mirrowe]: mirrowe,
  };
  return urls[product];
}

export function OwnNoAccessCard({ product }: { product: Product }) {
  const { account, isOwner } = useTeammate();
  const { currentModal, selectedProduct, closeModal } = useAdminStore();
  // The selector subscribes to this product's flag alone, so a request for another product doesn't
  // by itself render this card again.
  const isRequested = useRequestedProducts((requested) => requested[product]);
  // Both queries suspend until their data is there, so the card has no loading state of its own
  // and needs a Suspense boundary above it.
  const organization = organizationQuery.useSuspenseQuery().data;
  const domains = whitelistedDomainsQuery.useSuspenseQuery().data;
  const isWhitelisted =
    organization.domain_whitelist && domains.some((domain) => getAgentId(account).endsWith(`@${domain}`));
  const joinUrl = isOwner || isWhitelisted ? getProductUrl(product) : undefined;
  return (
    <ProductAccessCard product={product}>
      <div className={styles.row}>
        <Text className={styles.secondary}>
          {product === Product.ZideVaz ? "You don't have access yet." : `You haven't joined ${product} yet.`}
        </Text>
        {joinUrl ? (
          <Button size="sm" href={joinUrl} target="_blank" rel="noopener noreferrer">
            Join
          </Button>
        ) : (
          <Button
            size="sm"
            disabled={isRequested}
            onClick={() => openTeammateModal(ModalType.RequestAccess, account.account_id, product)}
          >
            {isRequested ? "Request Sent" : "Request access"}
          </Button>
        )}
      </div>
      {currentModal === ModalType.RequestAccess && selectedProduct === product && (
        <RequestAccessModal product={product} onClose={closeModal} />
      )}
    </ProductAccessCard>
  );
}

function RequestAccessModal({ product, onClose }: { product: Product; onClose: () => void }) {
  const { mutateAsync: requestAccess } = useRequestAccess({
    // Zustand merges a partial state into the old one, so products requested earlier keep their
    // flags.
    onSuccess: () => useRequestedProducts.setState({ [product]: true }),
  });
  return (
    <ConfirmModal
      icon={Key}
      title={product === Product.ZideVaz ? "Request access" : `Request access to ${product}`}
      confirmLabel="Request access"
      successMessage={`Access to ${getProductName(product)} requested.`}
      errorMessage={getUnsentMessage("You reached the number of access requests.")}
      onConfirm={() => requestAccess({ product })}
      onClose={onClose}
    >
      This action will send an email with access request to the Admin.
    </ConfirmModal>
  );
}

/**
 * A product without an entry in editorRights shows the text alone. Unlike OwnNoAccessCard, this
 * one draws no dialog, and its button only opens the modal.
 */
export function TeammateNoAccessCard({ product }: { product: Product }) {
  const { account, editorRights } = useTeammate();
  return (
    <ProductAccessCard product={product}>
      <div className={styles.row}>
        <Text className={styles.secondary}>
          {product === Product.ZideVaz
            ? "This person doesn't have access yet."
            : `This person hasn't joined ${product} yet.`}
        </Text>
        {editorRights[product]?.invite && (
          <Button
            size="sm"
            onClick={() => openTeammateModal(ModalType.SimplifiedInviteTeammate, account.account_id, product)}
          >
            Invite
          </Button>
        )}
      </div>
    </ProductAccessCard>
  );
}
