import { readFileSync, readdirSync } from "node:fs";
import ts from "typescript";
import { expect, test } from "vitest";

/**
 * A late answer must not open anything over the page that the user is on by then. This finds the calls that open something
 * after an `await`, in the same function or in a deferred callback, without asking whether their page is still on top.
 */
const advice = "Open it through openIfOnTop of usePage, or in a service through that of guardTopPage: see docs/architecture.md";

/** What lies at the root, and the sheets that the phone draws. The app's own sheets and popups close by themselves. */
const openers = new Set([
  ...["shareText", "openSheet", "requestPayment", "scanCode"],
  ...["openPage", "replacePage", "switchTab", "relaunch", "jump", "ensureLoggedIn", "previewImage", "shares", "guardTopPage"],
  ...["showModal", "showActionSheet", "askToConfirm", "showReminder"],
]);
const deferring = new Set(["then", "catch", "finally", "setTimeout"]);

/** These belong to no page: the app's start, messages of background jobs, share prompts and login prompts. */
const exempt =
  /front\/parts\/newSession|guide\/(guide|update-page)\.vue|services\/(shares|promptLogin|logout|cloudUpload\/queue|creation\/(finishBatch|storyboardJob))/;

interface Script {
  file: string;
  source: ts.SourceFile;
}

function parse(file: string, text: string): Script {
  // Blank lines in place of a component's other parts keep the line numbers.
  const script = file.endsWith(".vue") ? text.replace(/^[^]*?<script[^>]*>|<\/script>[^]*$/g, (part) => part.replace(/.+/g, "")) : text;
  return { file, source: ts.createSourceFile(file, script, ts.ScriptTarget.Latest) };
}

function nameOf({ expression }: ts.CallExpression): string {
  if (ts.isPropertyAccessExpression(expression)) return expression.name.text;
  return ts.isIdentifier(expression) ? expression.text : "";
}

const leaves = (statement: ts.Statement): boolean =>
  ts.isReturnStatement(statement) || ts.isThrowStatement(statement) || (ts.isBlock(statement) && statement.statements.some(leaves));

/** Reads a file in its order. `opening` grows by the functions that open something at once. */
function read({ file, source }: Script, opening: Set<string>): string[] {
  const found: string[] = [];
  let isLate = false;
  /** Empty where a call opens nothing for the function's own caller: in a callback, and once the function has asked `isOnTop`. */
  let functionName = "";

  function visitFunction(node: ts.FunctionLikeDeclaration, startsLate: boolean, name = "") {
    const outside = { isLate, functionName };
    [isLate, functionName] = [startsLate, name];
    if (node.body) visit(node.body);
    ({ isLate, functionName } = outside);
  }

  function visitCall(call: ts.CallExpression) {
    const name = nameOf(call);
    visit(call.expression);
    for (const argument of call.arguments) {
      if (ts.isArrowFunction(argument) || ts.isFunctionExpression(argument)) visitFunction(argument, deferring.has(name));
      else visit(argument);
    }
    if (name === "isOnTop") [isLate, functionName] = [false, ""];
    // A method of this name is another function, unless the name is unmistakable.
    if (!(ts.isIdentifier(call.expression) ? opening : openers).has(name)) return;
    if (!isLate) opening.add(name === "ensureLoggedIn" ? "" : functionName);
    else found.push(`${file}:${source.getLineAndCharacterOfPosition(call.getStart(source)).line + 1} ${name}`);
  }

  function visitIf({ expression, thenStatement, elseStatement }: ts.IfStatement) {
    visit(expression);
    const before = isLate;
    visit(thenStatement);
    const after = leaves(thenStatement) ? before : isLate;
    isLate = before;
    if (elseStatement) visit(elseStatement);
    isLate ||= after;
  }

  function visit(node: ts.Node) {
    if (ts.isFunctionDeclaration(node)) visitFunction(node, false, node.name?.text);
    else if (ts.isVariableDeclaration(node) && node.initializer && ts.isArrowFunction(node.initializer))
      visitFunction(node.initializer, false, node.name.getText(source));
    else if (ts.isFunctionLike(node)) visitFunction(node as ts.FunctionLikeDeclaration, false);
    else if (ts.isCallExpression(node)) visitCall(node);
    else if (ts.isIfStatement(node)) visitIf(node);
    else ts.forEachChild(node, visit);
    if (ts.isAwaitExpression(node)) isLate = true;
  }

  visit(source);
  return found;
}

/** The names that a file imports from the app, not from a library. */
function importedNames({ source }: Script): string[] {
  return source.statements.flatMap((statement) => {
    if (!ts.isImportDeclaration(statement) || !/^["'][.@]/.test(statement.moduleSpecifier.getText(source))) return [];
    const names = statement.importClause?.namedBindings;
    return names && ts.isNamedImports(names) ? names.elements.map(({ name }) => name.text) : [];
  });
}

function lateOpenings(scripts: Script[]): string[] {
  const exported = new Set(openers);
  let found: string[] = [];
  for (let known = 0; known < exported.size;) {
    known = exported.size;
    found = scripts.flatMap((script) => {
      const opening = new Set([...openers, ...importedNames(script).filter((name) => exported.has(name))]);
      read(script, opening);
      const late = read(script, opening);
      for (const name of opening) exported.add(name);
      return late;
    });
  }
  return found;
}

test.each([
  ["async function save() { await send(); jump(page); }", ["jump"]],
  ["const save = async () => (await send()) && showReminder(text);", ["showReminder"]],
  ["send().then(() => user.shares(song));", ["shares"]],
  ["setTimeout(() => void openPage(page), 1000);", ["openPage"]],
  ["function open() { jump(page); } async function save() { await send(); open(); }", ["open"]],
  ["async function save() { if (isOnTop()) await send(); else return; replacePage(page); }", ["replacePage"]],
  ["async function save() { await send(); openIfOnTop(() => jump(page)); }", []],
  ["async function save() { await send(); if (!isOnTop()) return; jump(page); }", []],
  ["async function save() { if (isNew) { await send(); return; } jump(page); }", []],
  ["async function save() { jump(page); await send(); }", []],
])("%s", (script, names) => {
  expect(lateOpenings([parse("a.ts", script)])).toEqual(names.map((name) => `a.ts:1 ${name}`));
});

test("nothing opens after a wait without asking whether its page is still on top", () => {
  const files = ["pages", "components", "composables", "services", "store"].flatMap((folder) =>
    readdirSync(`src/${folder}`, { recursive: true, encoding: "utf8" }).map((name) => `src/${folder}/${name}`),
  );
  const scripts = files.filter((file) => /(?<!\.spec|testing)\.ts$|\.vue$/.test(file) && !exempt.test(file));
  expect(lateOpenings(scripts.map((file) => parse(file, readFileSync(file, "utf8")))), advice).toEqual([]);
}, 30_000);
