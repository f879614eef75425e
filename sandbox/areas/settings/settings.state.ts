/*
 * Declares the settings part of the workspace and the sample data it starts with. The module
 * declaration puts these fields on `Workspace` itself, so endpoints read and write them there
 * directly, while `state` supplies their first values.
 */
import type { NamespacedProperties } from "@/services/agent-chat/chat.types";
import type { ChatsPropertyName } from "@/services/configuration/properties/property-names";
import type { TrustedDomain } from "@/services/configuration/trusted-domains/trusted-domains.types";
import type { AreaState } from "../../core/workspace";

/**
 * `keyId` alone isn't unique: two people may each hold an entry for the same key, told apart by
 * `creatorId`.
 */
interface UserConfigurationValue {
  keyId: string;
  value: unknown;
  creatorId: string;
  isShared: boolean;
}

interface LicenseProperties extends NamespacedProperties {
  chats?: { [Name in ChatsPropertyName]?: unknown };
}

interface SettingsData {
  licenseProperties: LicenseProperties;
  /**
   * Keyed by team id. A team without an entry is normal, so readers fall back to an empty object.
   */
  teamProperties: Map<number, NamespacedProperties>;
  /** Settings that follow a person from device to device, or that they share with the team. */
  userConfiguration: UserConfigurationValue[];
  organizationSettings: Map<string, unknown>;
  /** While there are none, any website may host the widget. */
  trustedDomains: TrustedDomain[];
  featureFlags: Record<string, unknown>;
}

declare module "../../core/workspace" {
  interface Workspace extends SettingsData {}
}

/**
 * A function, so that each call builds new maps and arrays and no two samples share them.
 */
export const state: AreaState<SettingsData> = {
  createSample: () => ({
    licenseProperties: {
      core: {
        continuous_chat_widget_enabled: "1",
        customer_history_enabled: "1",
        offline_form_external_email_enabled: true,
      },
      chats: { manual_routing: false, chat_inactive_after_min: 20, archive_chat_after_min: 0 },
      smart_actions: { greeting_max_invites: 3 },
    },
    teamProperties: new Map(),
    userConfiguration: [],
    organizationSettings: new Map(),
    trustedDomains: [],
    featureFlags: {
      agent_manage_campaigns: true,
      help_picker: true,
      qualification_settings: true,
      segments_api_ui: true,
      first_message_source_chart: true,
      customer_additional_fields: true,
      opportunities_shortened_path: true,
      "real-time-opportunities": true,
    },
  }),
};
