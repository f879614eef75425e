import { z } from "zod";
import { createPublicApi } from "../../core/endpoint";
import { describeError } from "../../core/service";

/** The shop's pages, on which a person acts as a customer. */
export const pageApi = createPublicApi({ basePath: "/customer", describeError, isUnobserved: true });

/** `as` is the customer's id. */
export const asCustomer = z.object({ as: z.string().default("") });
