/*
 * Renders the edit screen of one teammate: a summary, tabs and a single form across them.
 * TeammateDetailsPage first makes sure that the account is known, then Details builds the
 * teammate's state and hands it to the sections through TeammateContext. The URL selects the tab,
 * while the editor's rights decide which tabs exist. Upload count and signature transaction live
 * in Details because the ticket tab reports them, whereas saving depends on them.
 */
import { type ReactNode, Suspense, useCallback, useState } from "react";
import { useLocation, useNavigate, useParams } from "react-router";
import { CHANGES_WILL_BE_LOST, DiscardChangesModal } from "@/design-system/discard-changes-modal/DiscardChangesModal";
import { Form } from "@/design-system/form/Form";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { SaveBar } from "@/design-system/save-bar/SaveBar";
import { Tabs } from "@/design-system/tabs/Tabs";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { Redirect } from "@/routing/Redirect";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { ME } from "@/services/accounts/accounts.instance";
import { accountsQuery } from "@/services/accounts/accounts.list";
import { Product } from "@/services/accounts/products/products";
import { usePermission } from "@/services/permissions/use-permission";
import { ModalType, useAdminStore } from "@/stores/admin";
import { TeammateModals } from "../roles/TeammateModals";
import { ProductRolesSection } from "./access/ProductRolesSection";
import { ChangeOwnerSection } from "./account/ChangeOwnerSection";
import { DeleteTeammateSection } from "./account/DeleteTeammateSection";
import { ChatSettingsSections } from "./chats/ChatSettingsSections";
import { EmailSummariesSection } from "./chats/EmailSummariesSection";
import { BasicDetails } from "./profile/BasicDetails";
import { ProfileSummary } from "./profile/ProfileSummary";
import styles from "./Teammate.module.css";
import { TeammateContext, type TeammateState, useTeammateState } from "./teammate-context";
import { TeammateDetailsTab } from "./teammate-tabs";
import { shouldShowSaveBar, type TeammateDetailsForm } from "./teammate-values";
import { TwoFactorSection } from "./two-factor/TwoFactorSection";
import { useSaveTeammate } from "./use-save-teammate";

// It brings the ticket editor along.
const TicketSettingsSections = lazyWithRetry(
  async () => (await import("./tickets/TicketSettingsSections")).TicketSettingsSections,
);

const { General, ChatSettings, TicketSettings } = TeammateDetailsTab;

interface TabDefinition {
  key: TeammateDetailsTab;
  label: string;
  /** The product whose settings the tab holds. */
  product?: Product;
  /**
   * Fields whose errors put the alert icon on this tab, so that a problem shows even while another
   * tab is open.
   */
  validatedFields: (keyof TeammateDetailsForm)[];
}

/**
 * The order is that of the tabs on screen. General has no product, so it passes the filter on
 * rights for everybody and can serve as the fallback.
 */
const TABS: TabDefinition[] = [
  { key: General, label: "General", validatedFields: ["name"] },
  {
    key: ChatSettings,
    label: "Chat settings",
    product: Product.Quintaro,
    validatedFields: ["maxChatsCount", "workScheduler"],
  },
  {
    key: TicketSettings,
    label: "Ticket settings",
    product: Product.Fernholt,
    validatedFields: ["autoassignmentTeamIDs", "signature"],
  },
];

function useTeammateDetailsTabs(accountId: string, { editorRights, form }: TeammateState) {
  const { section } = useParams();
  const { search } = useLocation();
  const navigate = useNavigate();
  const paths = useTeamManagementPaths();
  // usePermission stands first in the condition because a hook has to run on each render; behind
  // the `&&` it could be skipped.
  const editsWholeApp = usePermission("AccessToZideVazOnly") && editorRights[Product.ZideVaz]?.edit;
  // A product tab appears with the right to edit that product, or, for a viewer with access to
  // ZideVaz only, with the right to edit ZideVaz.
  const tabs = TABS.filter(({ product }) => !product || editorRights[product]?.edit || editsWholeApp);
  // A missing or unknown section, or one whose tab was filtered out, shows General and leaves the
  // URL as it is.
  const selectedTab = tabs.find(({ key }) => key === section)?.key ?? General;
  const tabItems = tabs.map(({ key, label, validatedFields }) => ({
    key,
    label,
    id: `teammate-tab-${key}`,
    selected: key === selectedTab,
    icon: validatedFields.some((name) => form.formState.errors[name]) ? AlertCircle : undefined,
    // Replacing the history entry lets the Back button leave the screen instead of stepping
    // through visited tabs. The query string is carried over.
    onClick: () => void navigate({ pathname: paths.teammateEdit(accountId, key), search }, { replace: true }),
  }));
  return { tabItems, selectedTab };
}

/** Stays mounted once it has been shown, so that uploads and editors survive a change of tab. */
function TabPanel({ tab, selectedTab, children }: { tab: string; selectedTab: string; children: ReactNode }) {
  const isSelected = tab === selectedTab;
  const [wasShown, setWasShown] = useState(isSelected);
  // Setting state during render makes React repeat the render at once, and the check of `wasShown`
  // ends that after one round. The flag never returns to false, so a tab left behind is hidden but
  // not unmounted.
  if (isSelected && !wasShown) setWasShown(true);
  return (
    wasShown && (
      <div role="tabpanel" aria-labelledby={`teammate-tab-${tab}`} hidden={!isSelected} className={styles.panel}>
        <Suspense fallback={<TableSkeleton rows={4} columns={2} />}>{children}</Suspense>
      </div>
    )
  );
}

/** Leads back to the list when the account is unknown, and as soon as anybody deletes it. */
export function TeammateDetailsPage({ accountId }: { accountId: string }) {
  const paths = useTeamManagementPaths();
  const { search } = useLocation();
  // Reading the list through its query keeps this check current: when the ID drops out, the next
  // render redirects. ME is accepted although it needn't be in the list.
  const isKnown = accountsQuery.useSuspenseQuery().data.includes(accountId) || accountId === ME;
  // With the delete dialog open, the viewer is the one deleting, so the redirect carries no
  // message. Otherwise it explains why the screen went away.
  const isDeleting = useAdminStore((store) => store.currentModal === ModalType.DeleteTeammate);
  if (isKnown) return <Details accountId={accountId} />;
  return <Redirect to={paths.teammates + search} reason={isDeleting ? undefined : "This teammate no longer exists."} />;
}

function Details({ accountId }: { accountId: string }) {
  const teammate = useTeammateState(accountId);
  const { form, values, editorRoles } = teammate;
  const { tabItems, selectedTab } = useTeammateDetailsTabs(accountId, teammate);
  // The edit path without a section is the boundary for the discard dialog. Switching tabs stays
  // below it and isn't blocked, while leaving it with unsaved changes is.
  const paths = useTeamManagementPaths();

  // Set by the ticket tab and handed to the save as `id`; undefined until then.
  const [transactionID, setSignatureTransactionID] = useState<string>();
  // Rises by one whenever the save reports that it used the transaction. The ticket tab receives
  // the number, so a change tells it of that save.
  const [signatureSaves, setSignatureSaves] = useState(0);
  // A count, because uploads can overlap: two starts give 2, the first finish leaves 1, and saving
  // stays blocked until 0.
  const [uploads, setUploads] = useState(0);
  // Each call with true needs exactly one later call with false, or the count won't return to 0.
  // The updater form works on the latest count, which lets the callback keep its identity.
  const onUploadStateChange = useCallback((isBusy: boolean) => setUploads((count) => count + (isBusy ? 1 : -1)), []);
  const save = useSaveTeammate(teammate, { id: transactionID, onUsed: () => setSignatureSaves((count) => count + 1) });

  // A dirty form isn't enough: shouldShowSaveBar also has to find the difference between baseline
  // and current values worth saving.
  const hasChanges = form.isDirty && shouldShowSaveBar(form.getBaseline(), values);
  const canSave = form.canSubmit("valid") && uploads === 0;
  // Checks changes and uploads itself, so a submission that doesn't come from the save bar's
  // button is held back too.
  function submit(): void {
    if (hasChanges && uploads === 0) void form.submit({ onSubmit: save, successMessage: "Changes saved." });
  }

  // One form encloses the three panels, so a single save covers them all, and the access dialogs
  // are rendered outside it. The save bar also counts a running save as dirty, which keeps it up
  // until the save ends.
  return (
    <TeammateContext value={teammate}>
      <ProfileSummary />
      <Tabs items={tabItems} className={styles.tabs} />
      <Form noValidate className={styles.form} onSubmit={submit}>
        <TabPanel tab={General} selectedTab={selectedTab}>
          <BasicDetails />
          <ProductRolesSection />
          <TwoFactorSection />
          <EmailSummariesSection />
          <ChangeOwnerSection />
          <DeleteTeammateSection />
        </TabPanel>
        <TabPanel tab={ChatSettings} selectedTab={selectedTab}>
          <ChatSettingsSections />
        </TabPanel>
        <TabPanel tab={TicketSettings} selectedTab={selectedTab}>
          <TicketSettingsSections {...{ signatureSaves, onUploadStateChange, setSignatureTransactionID }} />
        </TabPanel>
        <SaveBar
          isDirty={hasChanges || form.isSaving}
          isProcessing={form.isSaving}
          disabled={!canSave}
          onCancel={form.discard}
        />
        <DiscardChangesModal
          hasUnsavedChanges={hasChanges}
          description={CHANGES_WILL_BE_LOST}
          shouldBlockNavigation={({ nextLocation }) =>
            !isAtOrBelow(nextLocation.pathname, paths.teammateEdit(accountId))
          }
          onConfirm={form.discard}
        />
      </Form>
      <TeammateModals getDefaultRole={(product) => editorRoles[product]} />
    </TeammateContext>
  );
}
