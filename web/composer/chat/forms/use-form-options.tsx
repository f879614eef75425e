/*
 * Turns the contact forms into menu entries that queue a form for the chat's next message.
 * `prefetchForms` fills two queries, `useFormOptions` reads them without fetching, filters the
 * forms and builds the entries, and choosing one stores it through `usePendingForms` and
 * prefetches its fields for sending. Until `prefetchForms` has been called, the menu may have
 * nothing but the loading notice to show. The file also provides the empty state and the hover
 * preview of a form.
 */
import type { ReactNode } from "react";
import { useNavigate } from "react-router";
import { RouteButton } from "@/design-system/button/RouteButton";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { AddTemplate } from "@/icons/lib/AddTemplate";
import { Check } from "@/icons/lib/Check";
import { Settings } from "@/icons/lib/Settings";
import { track } from "@/services/analytics/analytics.instance";
import type { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { contactForms } from "@/services/fernholt/contact-forms/contact-forms.list";
import type { ContactForm } from "@/services/fernholt/contact-forms/contact-forms.types";
import {
  countFormFields,
  hasDeletedCustomerField,
  isCustomForm,
  isFormVisible,
} from "@/services/fernholt/contact-forms/custom-forms.helpers";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import type { ToolbarSubmenuOption } from "../../toolbar/toolbar-action.types";
import styles from "./forms.module.css";
import { prefetchChatForm } from "./send-forms";
import { usePendingForms } from "./use-pending-forms";

const FormPreview = lazyWithRetry(async () => (await import("./FormPreview")).FormPreview);

/**
 * Shared by the preview and the tooltip of a disabled entry, so both appear after the same hover
 * time.
 */
const PREVIEW_DELAY = 400;
/** Long enough to move the pointer onto the preview's link. */
const PREVIEW_CLOSE_DELAY = 150;
const FORM_ICON = <Icon source={AddTemplate} />;

/**
 * Fire and forget: callers get no result, and `useFormOptions` picks up the data or the list's
 * error from the queries.
 */
export function prefetchForms(): void {
  void contactForms.list.prefetch();
  void customerPropertyDefinitionsQuery.prefetch();
}

/**
 * Only agents who may manage contact forms get the invitation with the button, as the others
 * couldn't create a form. `onNavigate` lets the menu close when the button is clicked.
 */
export function FormsEmptyState({ onNavigate }: { onNavigate: () => void }) {
  if (!usePermissionState(Permission.ManageContactForms).hasPermission) return <Text as="div">No forms to send</Text>;
  return (
    <div className={styles.invitation}>
      <Text as="div">Create and send custom form during chat to collect customer details.</Text>
      <RouteButton size="sm" to={SettingsPaths.NEW_CUSTOM_FORM} onClick={onNavigate}>
        Create custom form
      </RouteButton>
    </div>
  );
}

/**
 * Wraps a menu row so that hovering shows the form's preview to its right. If the preview fails to
 * render or load, the boundary falls back to the form's name and the row itself keeps working.
 */
function FormMenuRow({ form, row }: { form: ContactForm; row: ReactNode }) {
  return (
    <Tooltip
      kind="invert"
      placement="right"
      portal
      offsetMainAxis={20}
      hoverOnDelay={PREVIEW_DELAY}
      hoverOffDelay={PREVIEW_CLOSE_DELAY}
      triggerRenderer={row}
    >
      <ContentBoundary fallback={form.name}>
        <FormPreview form={form} />
      </ContentBoundary>
    </Tooltip>
  );
}

/**
 * A list with one disabled entry, so a message can stand where the forms would be.
 */
const notice = (key: string, text: string): ToolbarSubmenuOption[] => [{ key, element: text, disabled: true }];

/** The published forms as menu entries that queue them. They load when `prefetchForms` is called. */
export function useFormOptions(chatId: string, threadId: string, placement: AnalyticsPlacement) {
  // `enabled: false` makes this hook a mere reader, so rendering the composer doesn't request the
  // forms.
  const { data: ids, isError: hasFailed } = contactForms.list.useQuery({ enabled: false });
  const { data: properties } = customerPropertyDefinitionsQuery.useQuery({ enabled: false });
  // Stays undefined until the properties arrive, and the deleted-field check is skipped meanwhile.
  // A form that uses a deleted property can thus be listed at first and drop out once they load.
  const propertyIds = properties && new Set(properties.map(({ id }) => id));
  const forms = contactForms
    .useRecords(ids)
    .filter(
      (form) =>
        isFormVisible(form) && isCustomForm(form) && !(propertyIds && hasDeletedCustomerField(form, propertyIds)),
    );
  const navigate = useNavigate();
  const mayManage = usePermissionState(Permission.ManageContactForms).hasPermission;
  const { pendingForms, addPendingForm } = usePendingForms(chatId, threadId);
  // One queued form is the limit, so a single entry in `pendingForms` disables each form in the
  // menu, including the queued one, which also gets the check mark.
  const isLimitReached = pendingForms.length > 0;
  // A failed request without data doesn't count as loading, otherwise the error notice could never
  // appear.
  const isLoading = !ids && !hasFailed;

  function queue(form: ContactForm): void {
    addPendingForm(form);
    track().customFormQueued({ fields_count: countFormFields(form.settings.fields), placement });
    // Starts loading the fields now, while the agent is still writing, because sending needs them.
    prefetchChatForm(form.ID);
  }

  function toOption(form: ContactForm, at: number): ToolbarSubmenuOption {
    const isQueued = pendingForms.some(({ ID }) => ID === form.ID);
    const check = isQueued && <Icon source={Check} size="small" data-testid="queued-check" />;
    const row = (
      <ListItem leftNode={FORM_ICON} rightNode={check}>
        {form.name}
      </ListItem>
    );
    // Once the limit is reached, the entry has no click handler and its row no preview, leaving
    // the hover to the tooltip that explains the limit. The divider belongs to the last form only,
    // to set off "Manage forms": with three forms that is index 2. Without the permission there is
    // no such entry and no divider.
    return {
      key: form.ID,
      label: form.name,
      icon: FORM_ICON,
      element: isLimitReached ? row : <FormMenuRow form={form} row={row} />,
      pickerElement: row,
      preview: <FormPreview form={form} />,
      withDivider: mayManage && at === forms.length - 1,
      disabled: isLimitReached,
      tooltipContent: isLimitReached && "You can send one form per message.",
      tooltipProps: { placement: "right", hoverOnDelay: PREVIEW_DELAY },
      onClick: isLimitReached ? undefined : () => queue(form),
    };
  }

  function getOptions(): ToolbarSubmenuOption[] {
    // The order matters. After the loading check, missing `ids` can only mean a failure, and only
    // then does an empty `forms` mean that there is nothing to send. If `ids` exist despite an
    // error, the forms are still listed.
    if (isLoading) return notice("loading", "Loading forms...");
    if (!ids) return notice("error", "Couldn't load forms");
    if (forms.length === 0) return notice("empty-state", "No forms to send");
    const manage = {
      key: "manage",
      element: <ListItem leftNode={<Icon source={Settings} />}>Manage forms</ListItem>,
      hiddenInPicker: true,
      onClick: () => void navigate(SettingsPaths.CUSTOM_FORMS),
    };
    return mayManage ? [...forms.map(toOption), manage] : forms.map(toOption);
  }

  // `isEmpty` requires a loaded list, so loading or a failure isn't mistaken for having no forms.
  return { options: getOptions(), isLoading, isEmpty: ids !== undefined && forms.length === 0 };
}
