import { expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { ask } from "#CorvelFramework/Utils/ask";

it("settles however the one who is asked ends, and leaves nothing behind", () => {
  const owner = new CNode();
  const heard: string[] = [];
  const hear = (question: () => JPromise<string>) =>
    ask(owner, question)
      .then(owner, (value) => heard.push(value))
      .catch(owner, (reason) => heard.push(`refused: ${reason}`));

  const asked = new CNode();
  let answer!: (value: string) => void;
  const pending = (parent: CNode) => () =>
    new JPromise<string>(parent, (resolve) => (answer = resolve as typeof answer));
  hear(pending(asked));
  answer("yes");
  hear(() => JPromise.reject(asked, "no"));
  hear(() => {
    throw "failed";
  });
  hear(pending(asked));
  asked.Delete();
  hear(pending(asked));
  expect(heard).toEqual([
    "yes",
    "refused: no",
    "refused: failed",
    "refused: Gone before the answer",
    expect.any(String),
  ]);
  expect(owner.GetChildren()).toEqual([]);

  hear(pending(owner));
  owner.Delete();
  expect(heard).toHaveLength(5);
});
