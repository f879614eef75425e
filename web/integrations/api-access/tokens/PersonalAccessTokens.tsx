/*
 * Lists the personal access tokens, newest first, and offers to create, check and delete them.
 * Creating happens on a route of its own, while checking and deleting happen in modals whose state
 * lives in a shared store. Buttons and row menus write to that store, and TokenModals, rendered
 * once below the list, reads it, so the table needs no callbacks passed down. The tokens come from
 * a suspense query, so a boundary above has to cover the first load.
 */
import { Suspense } from "react";
import { useNavigate } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { ROW_MENU_COLUMN, RowMenu } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Tag } from "@/design-system/tag/Tag";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { DeveloperArticle, developerDocsUrl } from "@/foundation/links/developer-docs-url";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { ApiAccessPaths } from "@/foundation/paths/api-access-paths";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { Add } from "@/icons/lib/Add";
import { Delete } from "@/icons/lib/Delete";
import { Key } from "@/icons/lib/Key";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { personalTokensQuery } from "@/services/accounts/personal-tokens/personal-access-tokens.list";
import type { PersonalAccessToken } from "@/services/accounts/personal-tokens/personal-access-tokens.types";
import { useDeletePersonalToken } from "@/services/accounts/personal-tokens/personal-access-tokens.update";
import { useIncompatiblePersonalAccessTokens } from "@/services/accounts/personal-tokens/use-incompatible-personal-access-tokens";
import { splitScopeText } from "@/services/accounts/scopes/incompatible-scopes.helpers";
import { track } from "@/services/analytics/analytics.instance";
import styles from "../ApiAccess.module.css";
import { ApiAccessDeleteModal } from "../ApiAccessDeleteModal";
import { ScopesCell } from "../ScopesCell";
import { ShortId } from "../ShortId";
import { useApiAccessElementTracking } from "../use-api-access-element-tracking";
import { CheckTokenModal } from "./CheckTokenModal";
import { PersonalAccessTokensModalsType, usePersonalAccessTokensModalsStore } from "./personal-access-tokens-modals";

/**
 * Shared by the tracking of creation and deletion and by the delete modal, so that all of them
 * name the same kind of item.
 */
const ITEM_TYPE = "personal_access_token";

/**
 * Returns the click handler for both ways into the creation screen. With an empty list the header
 * button and the empty state's button are on screen together, and the placement tells them apart
 * in the events.
 */
function useCreateToken(placement: "empty_state" | "list") {
  const navigate = useNavigate();
  return () => {
    // Tracked before leaving the page, so it counts attempts, including those that are given up
    // later. The promise of the navigation is deliberately not awaited.
    track().apiAccessCreationStarted({ item_type: ITEM_TYPE, placement });
    void navigate(ApiAccessPaths.NEW_PERSONAL_ACCESS_TOKEN);
  };
}

function NoTokens() {
  const createToken = useCreateToken("empty_state");
  function openDocumentation(): void {
    track().externalLinkClicked({ name: "learn_more", placement: "personal_access_tokens_empty_state" });
    openExternalUrl(developerDocsUrl(DeveloperArticle.PERSONAL_ACCESS_TOKENS));
  }
  return (
    <EmptyState
      centered
      icon={<Icon source={Key} />}
      title="Access Ruxo outside the app"
      description="Create a personal access token to access and manage Ruxo from your integrations."
      actions={
        <>
          <Button kind="primary" onClick={createToken}>
            Create token
          </Button>
          <Button kind="text" icon={OpenInNew} iconPosition="right" onClick={openDocumentation}>
            Learn more
          </Button>
        </>
      }
    />
  );
}

/**
 * A component of its own because hooks can't be called conditionally: this way the element
 * tracking starts only when the alert is actually rendered.
 */
function UnsupportedScopesAlert() {
  const { ref } = useApiAccessElementTracking({
    element_type: "alert",
    name: "unsupported_scopes",
    placement: "personal_access_tokens",
    position: 1,
  });
  return (
    <div ref={ref}>
      <Alert kind="error" title="Your tokens use unsupported scopes">
        Unsupported scopes may cause authorization issues. Create new tokens to use in your integrations.
      </Alert>
    </div>
  );
}

/**
 * Removes nothing by itself. It opens the delete modal with the token's id, and the deletion runs
 * from the modal's onDelete in TokenModals.
 */
function deleteToken(tokenId: string): void {
  track().apiAccessDeletionStarted({ item_type: ITEM_TYPE });
  // Read through getState() instead of the hook, since this is a plain function called from a
  // click handler, outside rendering.
  usePersonalAccessTokensModalsStore
    .getState()
    .openModal({ type: PersonalAccessTokensModalsType.Delete, data: { tokenId } });
}

/**
 * A function rather than a constant, because the tag in the scopes column depends on ids that are
 * known only while rendering.
 */
const createColumns = (incompatibleIds: readonly string[]): TableColumn<PersonalAccessToken>[] => [
  {
    key: "name",
    header: "Name",
    size: 110,
    fullWidth: true,
    renderCell: ({ name }) => <OverflowTooltipText text={name} />,
  },
  {
    key: "account_id",
    header: "Account ID",
    size: 142,
    // The copy button receives the complete account ID, independently of how ShortId displays it.
    renderCell: ({ account_id }) => (
      <div className={styles.cell}>
        <ShortId id={account_id} />
        <InlineCopyButton textToCopy={account_id} tooltipText="Copy account ID" />
      </div>
    ),
  },
  {
    key: "scope",
    header: "Access scopes",
    size: 226,
    fullWidth: true,
    // The scopes arrive as one text and are split for the cell. The tag marks the individual
    // tokens concerned, while the alert above the list speaks for all of them.
    renderCell: ({ personal_token_id: id, scope }) => (
      <div className={styles.cell}>
        <ScopesCell scopes={splitScopeText(scope)} />
        {incompatibleIds.includes(id) && (
          <Tag kind="error" size="sm">
            Unsupported scopes
          </Tag>
        )}
      </div>
    ),
  },
  {
    key: "created_at",
    header: "Created",
    size: 118,
    renderCell: ({ created_at }) => formatDate(created_at, DateFormat.DateOnlyMedium),
  },
  {
    ...ROW_MENU_COLUMN,
    // The name only labels the menu for the user; the deletion goes by the token's id.
    renderCell: ({ name, personal_token_id: id }) => (
      <RowMenu
        subject={name}
        triggerLabel="Token actions"
        actions={[{ key: "delete", label: "Delete", icon: Delete, kind: "warning", onClick: () => deleteToken(id) }]}
      />
    ),
  },
];

function TokenModals() {
  const { activeModal, closeModal } = usePersonalAccessTokensModalsStore();
  const { mutateAsync: remove } = useDeletePersonalToken();
  // The store lives outside this component, so a modal left open would still be open when the user
  // comes back to the page.
  useUnmountEffect(closeModal);
  if (!activeModal) return null;
  const { type, data } = activeModal;
  // CheckTokenModal suspends while the account loads. The boundary right around it, without a
  // fallback, leaves that spot empty for the moment, where a boundary further up would replace the
  // whole list.
  if (type === PersonalAccessTokensModalsType.Debugger) {
    return (
      <Suspense>
        <CheckTokenModal onClose={closeModal} />
      </Suspense>
    );
  }
  // With the other type handled above, data is known to hold a tokenId here; the check modal is
  // opened without any data. The promise of the deletion is returned, so the modal can follow its
  // outcome.
  return (
    <ApiAccessDeleteModal
      itemType={ITEM_TYPE}
      label="token"
      description="This action cannot be undone. Any integration using this token will lose access."
      onDelete={() => remove(data.tokenId)}
      onClose={closeModal}
    />
  );
}

export function PersonalAccessTokens() {
  const { data: tokens } = personalTokensQuery.useSuspenseQuery();
  // Used twice: any entry brings up the alert, and each listed token gets its tag in the table.
  const incompatibleIds = useIncompatiblePersonalAccessTokens();
  const createToken = useCreateToken("list");
  // Takes just the action; which modal is open is read in TokenModals.
  const openModal = usePersonalAccessTokensModalsStore((state) => state.openModal);
  // The header with its buttons stays when there are no tokens, so a token can still be checked
  // then; only the table gives way to the empty state. Sorting uses toSorted, which works on a
  // copy, because the array belongs to the query and must keep its order. The larger created_at
  // comes first.
  return (
    <div className={styles.list}>
      {incompatibleIds.length > 0 && <UnsupportedScopesAlert />}
      <div className={styles.list__header}>
        <Heading as="h2" size="xs">
          Your personal access tokens
        </Heading>
        <div className={styles.actions}>
          <Button size="sm" onClick={() => openModal({ type: PersonalAccessTokensModalsType.Debugger })}>
            Check token
          </Button>
          <Button kind="primary" size="sm" icon={Add} onClick={createToken}>
            New token
          </Button>
        </div>
      </div>
      {tokens.length === 0 ? (
        <NoTokens />
      ) : (
        <Table
          size="small"
          data={tokens.toSorted((a, b) => (a.created_at < b.created_at ? 1 : -1))}
          columns={createColumns(incompatibleIds)}
          getRowId={({ personal_token_id: id }) => id}
        />
      )}
      <TokenModals />
    </div>
  );
}
