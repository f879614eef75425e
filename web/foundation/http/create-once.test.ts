import { expect, it } from "vitest";
import { ApiError, NetworkError } from "./api-error";
import { createOnce } from "./create-once";

const lost = new ApiError("Lost", { cause: new NetworkError() });
const refused = new ApiError("Refused", { type: "http", status: 422 });

/** A service that makes what it is asked for, although the response may tell otherwise. */
function createService() {
  const service = {
    made: ["old"],
    requests: 0,
    fault: undefined as { error: Error; isMade: boolean } | undefined,
    isUnreadable: false,
  };
  const create = createOnce({
    async create(name: string) {
      service.requests++;
      if (service.fault?.isMade ?? true) service.made.push(name);
      if (service.fault) throw service.fault.error;
      return name;
    },
    getMark: () => service.made.length,
    async find(name, count) {
      if (service.isUnreadable) throw lost;
      return service.made.slice(count).find((other) => other === name);
    },
  });
  return { service, create };
}

it("takes what the service has made for the response that was lost, at once or at the next attempt", async () => {
  const { service, create } = createService();
  service.fault = { error: lost, isMade: true };
  expect(await create("old")).toBe("old");
  expect(service.made).toEqual(["old", "old"]);

  service.isUnreadable = true;
  for (const _ of [1, 2]) await expect(create("new")).rejects.toThrow(lost);
  service.isUnreadable = false;
  expect(await create("new")).toBe("new");
  expect(service.requests).toBe(2);
  service.fault = undefined;
  await create("new");
  expect(service.made).toEqual(["old", "old", "new", "new"]);
});

it.each([lost, refused])("tries again after an attempt that made nothing: $message", async (error) => {
  const { service, create } = createService();
  service.fault = { error, isMade: false };
  await expect(create("new")).rejects.toThrow(error);
  service.fault = undefined;
  expect(await create("new")).toBe("new");
  expect(service.made).toEqual(["old", "new"]);
});
