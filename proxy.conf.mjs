const target = process.env['DEMO_BACKEND'] ?? 'http://localhost:8001';

/** The development server hands on what the demo backend answers. */
export default { '/api': { target }, '/demo': { target } };
