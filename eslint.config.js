import { readdirSync } from 'node:fs';

import js from '@eslint/js';
import angular from 'angular-eslint';
import prettier from 'eslint-config-prettier';
import { defineConfig, globalIgnores } from 'eslint/config';
import tseslint from 'typescript-eslint';

const layers = ['core', 'frames', 'shell', 'theme'];
const features = readdirSync(new URL('src', import.meta.url), { withFileTypes: true })
  .filter((entry) => entry.isDirectory() && !layers.includes(entry.name))
  .map(({ name }) => name)
  .join('|');

const server_actions = readdirSync(new URL('src', import.meta.url), { recursive: true })
  .filter((path) => path.endsWith('/actions.ts') && !path.startsWith('core/'))
  .map((path) => `./${path.slice(0, -3)}`);

const only_shared = {
  regex: `^(\\.\\./)+(${features})/(?!shared/|actions)`,
  message: 'Import only what the other feature has in its folder "shared".',
};

/** Each layer imports only from those before it: core, frames, the features, shell. */
const below_shell = { regex: '^(\\.\\./)+shell/', message: 'Pages can’t import the shell. Send it an event.' };
const below_features = {
  regex: `/(shell|frames|${features})/`,
  message: 'The core can’t import frames, pages or the shell.',
};
const only_core = { regex: `/(shell|${features})/`, message: 'The frames can’t import pages or the shell.' };

const framework_index = {
  name: '@ionic/angular',
  allowTypeImports: true,
  message: "The index adds every element to the first bundle. Import single ones, such as '@ionic/angular/ion-button'.",
};

const async_injection = {
  name: '@angular/core',
  importNames: ['injectAsync'],
  message: "After a failed load it never tries again. Use inject_later from 'core/inject-later'.",
};

export default defineConfig([
  globalIgnores(['www', 'android', 'ios', '.angular', 'playwright-report', 'test-results', 'coverage']),
  js.configs.recommended,
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.strictTypeChecked, tseslint.configs.stylisticTypeChecked],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    rules: {
      '@typescript-eslint/no-extraneous-class': ['error', { allowWithDecorator: true, allowEmpty: true }],
      '@typescript-eslint/restrict-template-expressions': [
        'error',
        { allowNumber: true, allowAny: false, allowBoolean: false, allowNullish: false, allowRegExp: false },
      ],
      // Angular's options are classes, given as plain objects.
      '@typescript-eslint/no-unsafe-class-instance-assignment': 'off',
      '@typescript-eslint/no-confusing-void-expression': ['error', { ignoreArrowShorthand: true }],
      // The features fill some interfaces with `declare module`.
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'always' }],
      // Events without data have the type void.
      '@typescript-eslint/no-invalid-void-type': 'off',
      '@typescript-eslint/no-non-null-assertion': 'off',
      // The server sends "" for a missing value, which ?? would keep.
      '@typescript-eslint/prefer-nullish-coalescing': 'off',
      '@typescript-eslint/require-await': 'off',
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          paths: [framework_index, async_injection],
          patterns: [only_shared, below_shell],
        },
      ],
      'no-restricted-globals': [
        'error',
        ...['fetch', 'XMLHttpRequest'].map((name) => ({ name, message: 'Send requests with ApiService.' })),
      ],
      'no-restricted-properties': [
        'error',
        ...['bypassSecurityTrustHtml', 'bypassSecurityTrustScript'].map((property) => ({
          property,
          message: 'Show markup with <server-html>, which cleans it.',
        })),
      ],
      'no-restricted-syntax': [
        'error',
        {
          selector:
            ':matches(ArrowFunctionExpression, ReturnStatement) > MemberExpression[object.argument.source.value=/capacitor/]',
          message: 'A promise of a plugin never resolves, as the plugin has a "then" of its own. Return the module.',
        },
      ],
      // The shops' own styles use these element and attribute names.
      '@angular-eslint/component-selector': ['error', { type: 'element', prefix: '', style: 'kebab-case' }],
      '@angular-eslint/directive-selector': 'off',
    },
  },
  ...[
    ['core', [below_features]],
    ['frames', [only_core]],
    ['shell', [{ ...only_shared, regex: only_shared.regex.replace('actions', 'actions|pages$') }]],
  ].map(([folder, patterns]) => ({
    files: [`src/${folder}/**/*.ts`],
    rules: {
      '@typescript-eslint/no-restricted-imports': ['error', { paths: [framework_index, async_injection], patterns }],
    },
  })),
  {
    files: [
      'src/core/server/request.ts',
      'src/core/device/stand-in-chat.ts',
      'src/shell/page-code.ts',
      'src/shell/second-try.ts',
    ],
    rules: { 'no-restricted-globals': 'off' },
  },
  { files: ['src/core/markup/server-html.ts'], rules: { 'no-restricted-properties': 'off' } },
  {
    files: ['src/core/popups/action-sheets.ts', 'src/shell/routes.ts'],
    rules: { '@typescript-eslint/no-restricted-imports': 'off' },
  },
  {
    files: ['src/test-setup.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        ...server_actions.map((path) => ({
          selector: `Program:not(:has(ImportDeclaration[source.value="${path}"]))`,
          message: `A test that runs alone needs the types of ${path}.`,
        })),
      ],
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: 'ForLoopBlock > :matches(BoundText, Text[value=/\\S/]):first-child',
          message:
            'Begin each row with an element. Angular can’t insert a row before a text that the browser has translated.',
        },
      ],
    },
  },
  {
    files: ['**/*.{js,mjs}'],
    languageOptions: {
      globals: { console: 'readonly', process: 'readonly', URL: 'readonly' },
    },
  },
  prettier,
]);
