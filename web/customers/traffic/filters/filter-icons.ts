/*
 * Assigns each kind of traffic filter the icon that stands for it, as one constant table with no
 * logic of its own.
 */
import type { IconComponent } from "@/icons/icon-component";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { Building } from "@/icons/lib/Building";
import { Click } from "@/icons/lib/Click";
import { Crown } from "@/icons/lib/Crown";
import { Devices } from "@/icons/lib/Devices";
import { EmailAt } from "@/icons/lib/EmailAt";
import { Flag } from "@/icons/lib/Flag";
import { Group } from "@/icons/lib/Group";
import { Key } from "@/icons/lib/Key";
import { Link } from "@/icons/lib/Link";
import { Package } from "@/icons/lib/Package";
import { Person } from "@/icons/lib/Person";
import { Place } from "@/icons/lib/Place";
import { Repeat } from "@/icons/lib/Repeat";
import { ShieldLock } from "@/icons/lib/ShieldLock";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Sparkles } from "@/icons/lib/Sparkles";
import { TextBlock } from "@/icons/lib/TextBlock";
import { TextFields } from "@/icons/lib/TextFields";
import { TrendingUp } from "@/icons/lib/TrendingUp";
import { World } from "@/icons/lib/World";
import { TrafficFilterType as Type } from "./traffic-filter";

/**
 * The keys are the string values of the filter types, which double as labels, so a lookup with
 * "Items in cart" gives ShoppingCart. Typing the table as a Record over the whole union makes the
 * compiler refuse it when a filter type is added without an icon, and lets a caller index it with
 * any filter type without handling undefined. Two types may share an icon, as nothing here
 * requires them to differ.
 */
export const FILTER_ICONS: Record<Type, IconComponent> = {
  [Type.Activity]: Click,
  [Type.Teammate]: Person,
  [Type.Teams]: Group,
  [Type.Name]: AccountCircle,
  [Type.Email]: EmailAt,
  [Type.SuggestedEmail]: Sparkles,
  [Type.Vip]: Crown,
  [Type.ReturningCustomer]: Repeat,
  [Type.TotalVisits]: TrendingUp,
  [Type.TotalOrders]: Package,
  [Type.CartItems]: ShoppingCart,
  [Type.Website]: World,
  [Type.LastPageTitle]: TextBlock,
  [Type.CameFrom]: Link,
  [Type.Country]: Flag,
  [Type.State]: Place,
  [Type.City]: Building,
  [Type.Device]: Devices,
  [Type.Ip]: ShieldLock,
  [Type.CustomerId]: Key,
  [Type.CustomerField]: TextFields,
};
