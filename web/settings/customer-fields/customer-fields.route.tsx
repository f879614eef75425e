/*
 * Lists the customer fields and leads to the page that adds one. The query drives the loading and
 * error states, while the rows and their count come from a separate hook for listed fields. One
 * flag sets both the category column of the table and the width of the skeleton, so the two have
 * to change together.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ListState } from "@/design-system/list/ListState";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Page } from "@/design-system/page/Page";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Add } from "@/icons/lib/Add";
import { Contact } from "@/icons/lib/Contact";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { useListedFields } from "@/services/customer-data/fields/use-customer-field-category";
import { usePropertyQualification } from "@/services/customer-data/fields/use-property-qualification";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { CustomerFieldsTable } from "./CustomerFieldsTable";

export const handle: RouteHandle = {
  pageTitle: { title: "Customer fields | Settings", description: "Manage what you keep about your customers." },
};

export default function CustomerFieldsPage() {
  const navigate = useNavigate();
  // Passed to the list state for its status only; the rows shown are `definitions`.
  const query = customerPropertyDefinitionsQuery.useQuery();
  const { isFlagOn } = usePropertyQualification();
  // Falls back to an empty list while there is nothing to show, so the count and the table always
  // get an array.
  const definitions = useListedFields() ?? [];

  // Shared by the button in the page header and the one in the empty state.
  const addField = () => navigate(SettingsPaths.ADD_CUSTOMER_CUSTOM_FIELD);
  const addButton = (
    <Button kind="primary" size="sm" icon={Add} onClick={addField}>
      Add field
    </Button>
  );
  // The skeleton has five columns with the flag on and four with it off, to match the table that
  // replaces it.
  return (
    <Page
      title="Customer fields"
      description={
        <>
          Fields keep what your team knows about a customer. <b>Qualification</b> fields decide when a lead is
          qualified, and <b>Customer context</b> fields add background to every conversation.
        </>
      }
      actions={addButton}
      width="wide"
      fill
    >
      <ListState
        query={query}
        count={definitions.length}
        errorTitle="Couldn't load customer fields"
        skeleton={<TableSkeleton rows={5} columns={isFlagOn ? 5 : 4} size="large" />}
        empty={
          <EmptyState
            centered
            icon={<Icon source={Contact} />}
            title="No customer fields yet"
            description="Keep details such as the company or the budget with each customer, and see them beside every chat and ticket."
            actions={<Button onClick={addField}>Add field</Button>}
          />
        }
      >
        <CustomerFieldsTable definitions={definitions} showCategory={isFlagOn} />
      </ListState>
    </Page>
  );
}
