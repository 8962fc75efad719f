import { type ESTree, parseSync } from "vite";

/** What a module imports, and what of it the module needs while it loads. Types are left out. */
export class ModuleImports {
  /** What the import lines name: "#CorvelFramework/CNode". */
  readonly specifiers = new Set<string>();
  /** The names used while the module loads, by the specifier they come from. */
  readonly uses = new Map<string, Set<string>>();
  readonly faults: string[] = [];

  /** The imported names as the module calls them, with their specifiers. */
  private readonly sources = new Map<string, string>();
  /** The module's own functions and classes: their code counts when something calls them while the module loads. */
  private readonly functions = new Map<string, ESTree.Node>();
  private readonly classes = new Map<string, ESTree.Class>();
  private readonly entered = new Set<ESTree.Node>();

  constructor(path: string, source: string) {
    const { program } = parseSync(`${path}.ts`, source, { preserveParens: false });
    for (const statement of program.body) this.readImports(statement);
    for (const statement of program.body) {
      this.readDeclaration("declaration" in statement ? statement.declaration : statement);
    }
    this.walk(program);
  }

  private readImports(node: ESTree.Statement): void {
    if (node.type === "ImportDeclaration" && node.importKind !== "type") {
      this.specifiers.add(node.source.value);
      for (const { type, local } of node.specifiers) {
        this.sources.set(local.name, node.source.value);
        if (type === "ImportNamespaceSpecifier")
          this.faults.push(`imports all of "${node.source.value}": import by name`);
      }
    } else if (node.type === "ExportAllDeclaration" && node.exportKind !== "type") {
      this.specifiers.add(node.source.value);
      this.faults.push(`exports all of "${node.source.value}": export by name`);
    } else if (node.type === "ExportNamedDeclaration" && node.exportKind !== "type") {
      if (node.source) {
        this.specifiers.add(node.source.value);
        for (const { local } of node.specifiers)
          this.use("name" in local ? local.name : local.value, node.source.value);
      } else if (node.declaration?.type === "VariableDeclaration" && node.declaration.kind !== "const") {
        this.faults.push("exports a variable that can change: other code files would keep its first value");
      }
    }
  }

  private readDeclaration(node: ESTree.Node | null): void {
    if (node?.type === "FunctionDeclaration" && node.id) this.functions.set(node.id.name, node);
    if (node?.type === "ClassDeclaration" && node.id) this.classes.set(node.id.name, node);
    if (node?.type !== "VariableDeclaration") return;
    for (const { id, init } of node.declarations) {
      if (id.type === "Identifier" && init && isFunction(init)) this.functions.set(id.name, init);
    }
  }

  private use(name: string, specifier: string): void {
    this.uses.set(specifier, (this.uses.get(specifier) ?? new Set()).add(name));
  }

  /** Follows the code that runs while the module loads. `self` is the class that `this` belongs to. */
  private walk(node: ESTree.Node, self?: ESTree.Class): void {
    if (isFunction(node)) return;
    if (node.type === "ImportDeclaration" || (node.type === "ExportNamedDeclaration" && node.source)) return;
    if (node.type === "PropertyDefinition" && !node.static) return;
    if (node.type === "Identifier") {
      const specifier = this.sources.get(node.name);
      if (specifier) this.use(node.name, specifier);
    }
    if (node.type === "CallExpression") this.call(node, self);
    if (node.type === "NewExpression") this.construct(this.ownClass(node.callee, self));
    this.walkChildren(node, node.type === "ClassDeclaration" || node.type === "ClassExpression" ? node : self);
  }

  private walkChildren(node: ESTree.Node, self?: ESTree.Class): void {
    for (const [key, value] of Object.entries(node)) {
      if (typeKeys.has(key) || ((key === "key" || key === "property") && !("computed" in node && node.computed)))
        continue;
      for (const child of Array.isArray(value) ? value : [value]) {
        if (typeof child?.type === "string" && !typeNodes.has(child.type)) this.walk(child, self);
      }
    }
  }

  private call({ callee, arguments: given }: ESTree.CallExpression, self?: ESTree.Class): void {
    if (callee.type === "Identifier") this.enter(this.functions.get(callee.name));
    else if (isFunction(callee)) this.enter(callee, self);
    else if (callee.type === "MemberExpression" && callee.property.type === "Identifier") {
      const owner = this.ownClass(callee.object, self);
      this.enter(this.findMember(owner, callee.property.name), owner);
      if (callingMethods.test(callee.property.name)) for (const value of given) this.enter(value, self);
    }
  }

  /** Follows the constructors and fields of a new object. Hooks called by a base class of another module are missed. */
  private construct(made: ESTree.Class | undefined, self = made): void {
    if (!made || this.entered.has(made)) return;
    this.entered.add(made);
    this.enter(this.findMember(made, "constructor"), self);
    for (const member of made.body.body) {
      if (member.type === "PropertyDefinition" && !member.static && member.value) this.walk(member.value, self);
    }
    if (made.superClass) this.construct(this.ownClass(made.superClass), self);
  }

  private enter(called: ESTree.Node | undefined, self?: ESTree.Class): void {
    if (!called || !isFunction(called) || this.entered.has(called)) return;
    this.entered.add(called);
    this.walkChildren(called, self);
  }

  private ownClass(node: ESTree.Node, self?: ESTree.Class): ESTree.Class | undefined {
    if (node.type === "ThisExpression") return self;
    return node.type === "Identifier" ? this.classes.get(node.name) : undefined;
  }

  private findMember(owner: ESTree.Class | undefined, name: string): ESTree.Node | undefined {
    for (const member of owner?.body.body ?? []) {
      if ("key" in member && member.key.type === "Identifier" && member.key.name === name)
        return member.value ?? undefined;
    }
    return owner?.superClass ? this.findMember(this.ownClass(owner.superClass), name) : undefined;
  }
}

function isFunction(node: ESTree.Node): boolean {
  return /^(FunctionDeclaration|FunctionExpression|ArrowFunctionExpression)$/.test(node.type);
}

/** Parts of the syntax tree that only hold types. */
const typeKeys = new Set([
  "typeAnnotation",
  "typeParameters",
  "typeArguments",
  "superTypeArguments",
  "returnType",
  "implements",
]);
const typeNodes = new Set(["TSInterfaceDeclaration", "TSTypeAliasDeclaration"]);

/** Methods that call a given function at once. */
const callingMethods = /^(map|flatMap|forEach|filter|find|findIndex|some|every|reduce|sort|from)$/;
