/*
 * Holds what the chat and ticket canned response screens share: the page frame, the searchable
 * list and the delete confirmation. The texts vary by kind, while the list is generic and learns
 * from its caller how to identify and draw an item. Search text, filters and dialogs belong to the
 * caller; the list receives the results already filtered, together with the total before
 * filtering, and needs both to tell an empty collection from a search without matches.
 */
import type { ComponentProps, ReactNode } from "react";
import { Virtuoso } from "react-virtuoso";
import { Button } from "@/design-system/button/Button";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { ListState } from "@/design-system/list/ListState";
import { ListToolbar } from "@/design-system/list/ListToolbar";
import { Page } from "@/design-system/page/Page";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { countOf } from "@/foundation/format/numbers";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { useRowsAtRest } from "@/foundation/react/use-rows-at-rest";
import { Add } from "@/icons/lib/Add";
import { CannedResponse } from "@/icons/lib/CannedResponse";
import { Delete } from "@/icons/lib/Delete";
import { useSettingsTabItems } from "@/routing/settings/use-settings-tab-items";
import styles from "./CannedResponses.module.css";
import { cannedResponsesTabs } from "./canned-responses.tabs";

type Kind = "chat" | "ticket";

export const PAGE_TITLES = { chat: "Chat canned responses", ticket: "Ticket canned responses" };

/**
 * Built once and used by both the page and the list, so the placeholder looks the same in either.
 */
const SKELETON = [1, 2, 3].map((row) => (
  <SkeletonText key={row} animated width="min(100%, var(--layout-form-lg))" height={112} />
));

export function CannedResponsesPage({
  kind,
  onCreate,
  children,
}: {
  kind: Kind;
  onCreate: () => void;
  children: ReactNode;
}) {
  const { items } = useSettingsTabItems(cannedResponsesTabs);
  // The kind is made plural by adding an "s", giving "chats" or "tickets".
  const about = (
    <>
      Canned responses are pre-made messages that you can use while handling {kind}s to solve them quickly.{" "}
      <ExternalLink href={helpArticleUrl("canned-responses")} className={styles["tooltip-link"]}>
        Learn more
      </ExternalLink>
    </>
  );
  // Tabs are left out when only one item remains, since there would be nothing to switch to.
  return (
    <Page
      title={PAGE_TITLES[kind]}
      titleAdornment={<LabelInfoTooltip aria-label={`About ${kind} canned responses`} content={about} />}
      tabs={items.length > 1 ? items : undefined}
      actions={
        <Button kind="primary" size="sm" icon={Add} onClick={onCreate}>
          New canned response
        </Button>
      }
      fill
      skeleton={SKELETON}
    >
      {children}
    </Page>
  );
}

interface CannedResponsesListProps<Canned>
  extends Pick<ComponentProps<typeof ListState>, "query" | "isFiltered" | "onClearFilters"> {
  /** Before search and filters. */
  total: number;
  /**
   * After search and filters, so it may be empty while the total is not.
   */
  results: Canned[];
  search: string;
  onSearch: (text: string) => void;
  filters: ReactNode;
  onCreate: () => void;
  /**
   * Must be unique and stable: it is the key of the row and also how the held rows are compared
   * with the newest ones.
   */
  getId: (canned: Canned) => string | number;
  /**
   * Called for the rows that the virtual list mounts. State kept inside a card is lost when it
   * scrolls far enough out of view, so dialogs are better held by the caller.
   */
  renderCard: (canned: Canned) => ReactNode;
}

export function CannedResponsesList<Canned>({
  total,
  results: newest,
  search,
  onSearch,
  filters,
  onCreate,
  getId,
  renderCard,
  isFiltered,
  ...state
}: CannedResponsesListProps<Canned>) {
  // These rows may lag behind the newest ones: while somebody points at a card, a deletion above
  // it doesn't move it. The count and the list both use the held rows, so the summary agrees with
  // what is on screen.
  const results = useRowsAtRest(newest, (canned) => canned.map((item) => String(getId(item))));
  const count = results.length;
  // The total can be 0 before anything has loaded, so data must have arrived before the layout for
  // an empty collection is used.
  const isEmpty = state.query?.data !== undefined && total === 0;
  // With 12 responses and no match, the toolbar stays and ListState treats the list as filtered.
  // With a total of 0 the filter flag is suppressed, so even a leftover filter leads to "No canned
  // responses yet". Rows are keyed by id and not by index, so a card keeps its identity when one
  // above it goes away.
  return (
    <div className={isEmpty ? styles.empty : styles.column}>
      {total > 0 && (
        <ListToolbar
          search={{ label: "Search canned responses", query: search, onSearch }}
          summary={countOf(count, "response")}
        >
          {filters}
        </ListToolbar>
      )}
      <ListState
        {...state}
        count={count}
        isFiltered={isFiltered && total > 0}
        skeleton={SKELETON}
        errorTitle="We couldn't load your canned responses"
        empty={
          <EmptyState
            centered
            icon={<Icon source={CannedResponse} />}
            title="No canned responses yet"
            description="Canned responses are pre-made messages to solve conversations quickly."
            actions={<Button onClick={onCreate}>Create response</Button>}
          />
        }
      >
        <Virtuoso
          className={styles.list}
          tabIndex={-1}
          data={results}
          computeItemKey={(_, canned) => getId(canned)}
          itemContent={(_, canned) => (
            <div data-row className={styles.item}>
              {renderCard(canned)}
            </div>
          )}
        />
      </ListState>
    </div>
  );
}

interface DeleteCannedResponseModalProps {
  kind: Kind;
  /**
   * Returns a promise so that the modal can tell success from failure, for which it has separate
   * messages.
   */
  onConfirm: () => Promise<unknown>;
  onClose: () => void;
}

/**
 * The kind is taken out for the texts and the handlers are passed on. They are spread first, so
 * the wording and the destructive style set here can't be overridden.
 */
export function DeleteCannedResponseModal({ kind, ...modal }: DeleteCannedResponseModalProps) {
  return (
    <ConfirmModal
      {...modal}
      title={`Delete ${kind} canned response?`}
      kind="destructive"
      icon={Delete}
      confirmLabel="Delete response"
      successMessage={`${kind === "chat" ? "Chat" : "Ticket"} canned response deleted.`}
      errorMessage={`Couldn't delete ${kind} canned response`}
    >
      This will permanently delete the canned response and can't be undone.
    </ConfirmModal>
  );
}
