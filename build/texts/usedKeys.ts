import { parseSync, Visitor } from 'vite';

type Expression = { type: string; value?: unknown; [part: string]: unknown };

const functions = ['get', 'translate', 't'];

/** The text keys that a source file asks for by name; keys that are put together at run time don't count. */
export function findUsedKeys(fileName: string, source: string): string[] {
  const keys: string[] = [];
  const { program } = parseSync(fileName, source);
  new Visitor({
    CallExpression({ callee, arguments: [key] }) {
      const name = callee.type === 'MemberExpression' ? callee.property : callee;
      if (!key || name.type !== 'Identifier' || !functions.includes(name.name)) return;
      keys.push(...literals(key as unknown as Expression).filter(isKey));
    },
  }).visit(program);
  return keys;
}

/** The texts that the expression can result in, as far as they are written down. */
function literals(expression: Expression): string[] {
  switch (expression.type) {
    case 'Literal':
      return typeof expression.value === 'string' ? [expression.value] : [];
    case 'ConditionalExpression':
      return [expression.consequent, expression.alternate].flatMap((part) => literals(part as Expression));
    case 'LogicalExpression':
      return [expression.left, expression.right].flatMap((part) => literals(part as Expression));
    default:
      return [];
  }
}

function isKey(text: string): boolean {
  return /^[a-z][\w-]*(\.[\w-]+)+$/i.test(text);
}
