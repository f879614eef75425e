/*
 * Lists the choices for a campaign's visitors, devices, frequency and offline display, each as a
 * stored value with its label and icon. The arrays are plain data in the order in which they are
 * written.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Check } from "@/icons/lib/Check";
import { DeviceDesktop } from "@/icons/lib/DeviceDesktop";
import { DeviceMobile } from "@/icons/lib/DeviceMobile";
import { Devices } from "@/icons/lib/Devices";
import { People } from "@/icons/lib/People";
import { PersonAdd } from "@/icons/lib/PersonAdd";
import { Repeat } from "@/icons/lib/Repeat";
import { Support } from "@/icons/lib/Support";
import { UserCheck } from "@/icons/lib/UserCheck";
import { World } from "@/icons/lib/World";
import type { GreetingType } from "@/services/configuration/greetings/greetings.types";
import type { CampaignDeviceTargeting, CampaignVisitorType } from "../../model/campaign.types";

/**
 * `Value` ties a list to the type of its setting, so an unknown value doesn't compile. A choice
 * that is left out does compile, so a new member of such a type has to be added here by hand.
 */
export interface SettingOption<Value> {
  value: Value;
  label: string;
  icon: IconComponent;
  /**
   * Set only for the two offline options.
   */
  id?: string;
}

export const VISITOR_TYPE_OPTIONS: SettingOption<CampaignVisitorType>[] = [
  { value: "all", label: "All visitors", icon: People },
  { value: "first-time", label: "First time visitors", icon: PersonAdd },
  { value: "returning", label: "Returning visitors", icon: UserCheck },
];

export const DEVICE_OPTIONS: SettingOption<CampaignDeviceTargeting>[] = [
  { value: "all", label: "All devices", icon: Devices },
  { value: "desktop", label: "Desktop only", icon: DeviceDesktop },
  { value: "mobile", label: "Mobile only", icon: DeviceMobile },
];

export const FREQUENCY_OPTIONS: SettingOption<GreetingType>[] = [
  { value: "normal", label: "On every visit", icon: Repeat },
  { value: "announcement", label: "Once per user", icon: Check },
];

/**
 * The setting is a number and not a boolean: 1 also shows the campaign while agents are offline, 0
 * doesn't. Since 0 is falsy, compare the value itself when looking for the selected option.
 */
export const OFFLINE_OPTIONS: SettingOption<number>[] = [
  { value: 0, label: "Only when agents are online", icon: Support, id: "greeting-offline-disabled" },
  { value: 1, label: "All the time", icon: World, id: "greeting-offline-enabled" },
];
