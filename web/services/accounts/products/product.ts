/*
 * Gives products their look: the catalogue pairs an icon with a tag colour, and productIcon picks
 * an icon alone. The two cover different products: Ostravellium, Pallastrix and Accounts are in
 * the catalogue, yet productIcon returns null for them.
 */
import type { IconComponent } from "@/icons/icon-component";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { FernholtColored } from "@/icons/lib/FernholtColored";
import { MirroweColored } from "@/icons/lib/MirroweColored";
import { OstravelliumColored } from "@/icons/lib/OstravelliumColored";
import { PallastrixColored } from "@/icons/lib/PallastrixColored";
import { QuintaroColored } from "@/icons/lib/QuintaroColored";
import { ChatIcon } from "../ChatIcon";
import { Product } from "./products";

interface ProductLook {
  icon: IconComponent;
  /** The kind of tag that shows the product. */
  color: "error" | "success" | "info" | "purple" | "gray" | "default";
}

/**
 * The record is partial, so a lookup can be undefined: Platform, PartnerProgram and ZideVaz have
 * no entry.
 */
export const productCatalogue: Partial<Record<Product, ProductLook>> = {
  [Product.Quintaro]: { icon: QuintaroColored, color: "error" },
  [Product.Fernholt]: { icon: FernholtColored, color: "success" },
  [Product.Mirrowe]: { icon: MirroweColored, color: "info" },
  [Product.Ostravellium]: { icon: OstravelliumColored, color: "purple" },
  [Product.Pallastrix]: { icon: PallastrixColored, color: "gray" },
  [Product.Accounts]: { icon: AccountCircle, color: "default" },
};

/** The product's icon; only products with a user interface have one. */
export function productIcon(product: Product, isMonochrome = false): IconComponent | null {
  switch (product) {
    // Quintaro is the one product with a monochrome variant; for Mirrowe and Fernholt the flag
    // changes nothing and the coloured icon is returned.
    case Product.Quintaro:
      return isMonochrome ? ChatIcon : QuintaroColored;
    case Product.Mirrowe:
      return MirroweColored;
    case Product.Fernholt:
      return FernholtColored;
    default:
      return null;
  }
}
