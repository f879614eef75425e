import { type ReactNode, Suspense } from "react";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Product } from "@/services/accounts/products/products";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { isRequestableProduct, type RequestableProduct } from "./request-access-texts";

const RequestAccessPage = lazyWithRetry(async () => (await import("./RequestAccessPage")).RequestAccessPage);

/** Missing one of these product permissions shows the request-access page. */
const ACCESS_PERMISSIONS: Record<RequestableProduct, Permission> = {
  [Product.Quintaro]: Permission.MessagingModuleAccess,
  [Product.Fernholt]: Permission.TicketingModuleAccess,
  [Product.Mirrowe]: Permission.ManageMirrowes,
};

interface RestrictAccessProps {
  children?: ReactNode;
  /** The title above the page that asks for access. */
  header?: string;
  product?: Product;
  customRequestAccessPage?: ReactNode;
  featurePermission?: Permission;
  featureDeniedFallback?: ReactNode;
}

/** Shows its content to those who have the product and the permission that it needs. */
export function RestrictAccess({
  children,
  header = "",
  product,
  customRequestAccessPage,
  featurePermission,
  featureDeniedFallback = null,
}: RestrictAccessProps) {
  const { resolver } = usePermissionResolver();
  if (product && isRequestableProduct(product) && !resolver(ACCESS_PERMISSIONS[product])) {
    return (
      customRequestAccessPage ?? (
        <Suspense>
          <RequestAccessPage header={header} product={product} />
        </Suspense>
      )
    );
  }
  return featurePermission && !resolver(featurePermission) ? featureDeniedFallback : children;
}
