/*
 * Renders the custom forms list page, with a button for a new form in the header and another in
 * the empty state. The list query yields form IDs, which useRecords resolves to the forms
 * themselves; their count and the query's state then let ListState choose between skeleton, error,
 * empty state and table.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ListState } from "@/design-system/list/ListState";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Page } from "@/design-system/page/Page";
import { useLoadErrorToast } from "@/design-system/toast/use-load-error-toast";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Add } from "@/icons/lib/Add";
import { AddTemplate } from "@/icons/lib/AddTemplate";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { track } from "@/services/analytics/analytics.instance";
import { contactForms } from "@/services/fernholt/contact-forms/contact-forms.list";
import { CustomFormsTable } from "./CustomFormsTable";

export const handle: RouteHandle = {
  pageTitle: { title: "Custom forms | Settings", description: "Build forms that teammates send during a chat." },
};

const DESCRIPTION = "Build forms that teammates send during a chat to collect details from customers.";

/**
 * Returns the click handler instead of acting itself, because useNavigate has to be called during
 * render. The entry point tells analytics which of the two buttons was used.
 */
function useCreateForm(entryPoint: string) {
  const navigate = useNavigate();
  return () => {
    track().customFormCreationStarted({ entry_point: entryPoint });
    void navigate(SettingsPaths.NEW_CUSTOM_FORM);
  };
}

/**
 * The hook call sits inside the JSX but runs on every render of this component, so the order of
 * hooks stays fixed.
 */
function CustomFormsEmptyState() {
  return (
    <EmptyState
      centered
      icon={<Icon source={AddTemplate} />}
      title="No custom forms yet"
      actions={<Button onClick={useCreateForm("empty_state")}>Create custom form</Button>}
    />
  );
}

export default function CustomFormsList() {
  const query = contactForms.list.useQuery();
  // Called before the data is there as well, since hooks can't wait for a query; the count below
  // is read from its result in either case.
  const forms = contactForms.useRecords(query.data);
  const createForm = useCreateForm("header");
  useLoadErrorToast(query, "Couldn't load custom forms.");

  const newButton = (
    <Button kind="primary" size="sm" icon={Add} onClick={createForm}>
      New form
    </Button>
  );
  return (
    <Page title="Custom forms" description={DESCRIPTION} actions={newButton}>
      <ListState
        query={query}
        count={forms.length}
        errorTitle="We couldn't load your forms"
        skeleton={<TableSkeleton rows={4} columns={4} size="large" />}
        empty={<CustomFormsEmptyState />}
      >
        <CustomFormsTable forms={forms} />
      </ListState>
    </Page>
  );
}
