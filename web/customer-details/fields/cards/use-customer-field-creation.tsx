/*
 * Supplies a details card with what it needs to add fields: the menu for its header, the open
 * state of the dialog, and a function that creates a suggested preset. Both routes call
 * `onBeforeCreateField` first. The preset route then creates the field, tracks it and reports the
 * outcome itself, while the dialog route ends with the dialog being open. Rendering the header and
 * the dialog is up to the caller.
 */
import { useState } from "react";
import type { DetailsCardHeaderAction } from "@/design-system/details-card/HeaderAction";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Pill } from "@/design-system/pill/Pill";
import { showToast } from "@/design-system/toast/toasts";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { logError } from "@/foundation/observability/log-error";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Add } from "@/icons/lib/Add";
import { Settings } from "@/icons/lib/Settings";
import { useRouter } from "@/routing/use-router";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import {
  trackAddQualificationFieldClicked,
  trackCustomerFieldCreated,
} from "@/services/analytics/custom-fields-settings.tracking";
import type { NewCustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { usePropertyQualification } from "@/services/customer-data/fields/use-property-qualification";
import { FeatureReleaseDates } from "@/services/onboarding/feature-release-dates";
import { isInReleaseWindow } from "@/services/onboarding/use-feature-promo-window";
import { createFieldInCategory, showCreationOutcome } from "../definition/create-field";
import { customerFieldMessages } from "../definition/customer-field-texts";

const NEW_FOR_DAYS = 14;
const ADD_FIELD = "Add field";

export type FieldEntryPoint = "qualification" | "customer_context";

interface FieldCreationOptions {
  entryPoint: FieldEntryPoint;
  location: string;
  /**
   * Runs before the dialog opens or a preset is created, so it has already happened when the user
   * cancels or the creation fails.
   */
  onBeforeCreateField: () => void;
}

/** A details card's ways to add a field: the menu in its header, the dialog, and the suggested presets. */
export function useCustomerFieldCreation({ entryPoint, location, onBeforeCreateField }: FieldCreationOptions) {
  const router = useRouter();
  const { isAvailable } = usePropertyQualification();
  const [isCreateModalOpen, setIsCreateModalOpen] = useState(false);
  const isQualificationCard = entryPoint === "qualification";

  function onOpenCreateModal(): void {
    onBeforeCreateField();
    setIsCreateModalOpen(true);
  }

  /** Resolves to whether the field was created. */
  async function onCreatePreset(preset: NewCustomerPropertyDefinition): Promise<boolean> {
    onBeforeCreateField();
    try {
      // The qualification category is asked for on the qualification card alone, and there only
      // while categories are available.
      const { definition, outcome } = await createFieldInCategory(preset, isQualificationCard && isAvailable);
      // The tracked category follows the outcome and not the request: a field created with an
      // outcome other than "success" counts as "other".
      trackCustomerFieldCreated(definition, {
        entryPoint: "suggested_preset",
        category: outcome === "success" ? "lead_qualification" : "other",
        location,
        placement: AnalyticsPlacement.CUSTOMER_DETAILS_SIDE_PANEL,
      });
      // The field exists by now whatever the outcome says, so the result is true even if its
      // category couldn't be set.
      showCreationOutcome(outcome);
      return true;
    } catch (error) {
      // The error is logged and shown here and goes no further, so a caller learns of the failure
      // from the false result and needn't show a message of its own.
      logError("Failed to create a suggested field:", error);
      showToast({ kind: "error", content: customerFieldMessages.createError });
      return false;
    }
  }

  // Affects just the "New" pill; the entry for managing fields stays in the menu after the 14
  // days.
  const isNew = isInReleaseWindow(FeatureReleaseDates.CustomerFields, NEW_FOR_DAYS);
  // Opening the menu is tracked on the qualification card; on the context card `onOpen` is left
  // undefined.
  const headerAction: DetailsCardHeaderAction = {
    icon: Add,
    actionMenuLabel: isQualificationCard ? "Add qualification field" : "Add customer context field",
    // The header passes its button in and gets it back as the tooltip's trigger. The tooltip reads
    // the same on both cards, while the menu's label tells them apart.
    renderTooltip: (trigger) => (
      <Tooltip kind="invert" placement="bottom" portal triggerRenderer={trigger}>
        {ADD_FIELD}
      </Tooltip>
    ),
    onOpen: isQualificationCard ? () => trackAddQualificationFieldClicked("add_button") : undefined,
    options: [
      {
        key: "new",
        element: <ListItem leftNode={<Icon source={Add} />}>New custom field</ListItem>,
        onClick: onOpenCreateModal,
      },
      {
        key: "manage",
        element: (
          <ListItem
            leftNode={<Icon source={Settings} />}
            rightNode={isNew ? <Pill kind="info" size="sm" value="New" /> : undefined}
          >
            Manage custom fields
          </ListItem>
        ),
        onClick: () => void router.navigate(SettingsPaths.CUSTOMER_CUSTOM_FIELDS),
      },
    ],
  };
  // Nothing here renders the dialog, so the caller has to show it while `isCreateModalOpen` is
  // true and call `onCloseCreateModal` to end that.
  return {
    headerAction,
    isCreateModalOpen,
    onOpenCreateModal,
    onCloseCreateModal: () => setIsCreateModalOpen(false),
    onCreatePreset,
  };
}
