/*
 * Shows one spam list with a form for adding senders and a dialog for deleting them. The view type
 * selects the query, the records and the texts, and is handed on to the form and the dialog. The
 * form stands outside ListState, so it doesn't depend on the list having loaded.
 */
import { useMemo, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { ListState } from "@/design-system/list/ListState";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { ROW_MENU_COLUMN } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Delete } from "@/icons/lib/Delete";
import type { SpamAddress } from "@/services/fernholt/help-desk.types";
import type { SpamListType } from "@/services/fernholt/spam/spam.instance";
import { spamLists } from "@/services/fernholt/spam/spam.list";
import { AddSpamAddressForm } from "./AddSpamAddressForm";
import { DeleteSpamAddressModal } from "./DeleteSpamAddressModal";
import styles from "./SpamList.module.css";
import { SPAM_LIST_TEXTS } from "./spam-lists";

/**
 * Deleting is left to the callback, so the columns hold no state of their own.
 */
const createColumns = (onDelete: (address: SpamAddress) => void): TableColumn<SpamAddress>[] => [
  { key: "email", header: "Email address or domain", renderCell: ({ email }) => <OverflowTooltipText text={email} /> },
  {
    ...ROW_MENU_COLUMN,
    // The address is part of the label, as the button shows only an icon and would otherwise sound
    // the same in every row.
    renderCell: (address) => (
      <Button
        kind="plain"
        size="sm"
        icon={Delete}
        aria-label={`Delete ${address.email}`}
        onClick={() => onDelete(address)}
      />
    ),
  },
];

export function SpamList({ viewType }: { viewType: SpamListType }) {
  // useRecords is a hook picked by view type, so that type must not change while the component is
  // mounted; the tabs pass a constant.
  const { list, useRecords } = spamLists[viewType];
  const query = list.useQuery();
  const addresses = useRecords(query.data);
  // Holds the sender the dialog asks about; undefined means that no dialog is open.
  const [addressToDelete, setAddressToDelete] = useState<SpamAddress>();
  // The state setter stays the same between renders, so the columns can be built once.
  const columns = useMemo(() => createColumns(setAddressToDelete), []);
  const texts = SPAM_LIST_TEXTS[viewType];

  return (
    <>
      <Text as="div">{texts.description}</Text>
      <AddSpamAddressForm viewType={viewType} alreadyAddedAddresses={addresses} />
      <ListState
        query={query}
        count={addresses.length}
        skeleton={<TableSkeleton size="large" rows={4} columns={1} />}
        empty={
          <Text as="div" className={styles.empty}>
            {texts.empty}
          </Text>
        }
      >
        <Table size="large" data={addresses} columns={columns} getRowId={({ ID }) => ID} />
      </ListState>
      {addressToDelete && (
        <DeleteSpamAddressModal
          address={addressToDelete}
          viewType={viewType}
          onClose={() => setAddressToDelete(undefined)}
        />
      )}
    </>
  );
}
